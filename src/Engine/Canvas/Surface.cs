using System.Numerics;

namespace Engine;

/// <summary>A rounded, coloured background for panels and buttons.</summary>
public sealed class Surface : Graphic
{
    private SurfaceLook _look;
    private Sprite? _sprite;

    [Inject] private readonly Paintings _paintings = null!;

    /// <summary>Corner radius in UI units. Defaults to 40% of the height.</summary>
    public float? Radius { get; set; }

    /// <summary>Colour of the bottom edge. Defaults to a darker shade of the main colour.</summary>
    public Color? Lip { get; set; }
    public float LipHeight { get; set; } = 6;
    public bool HasShine { get; set; } = true;
    public bool HasShadow { get; set; } = true;

    /// <summary>Creates a surface without the darker bottom edge, highlight or shadow, for use inside another surface.</summary>
    public static Surface Flat(Color color, float radius) => new() { Color = color, Radius = radius, LipHeight = 0, HasShine = false, HasShadow = false };

    protected internal override void Draw(Brush brush)
    {
        var size = Node.Size;
        if (size.X <= 0 || size.Y <= 0)
            return;
        var height = MathF.Round(size.Y);
        var radius = Math.Min(Radius ?? height * 0.4f, Math.Min(size.X, height) / 2);
        var color = Color.WithAlpha(1);
        var look = new SurfaceLook(HasShine ? height : 2 * radius + 2, radius, color, Lip ?? color.Shade(), LipHeight, HasShine, HasShadow);
        if (_sprite is null || look != _look)
            (_look, _sprite) = (look, _paintings.Get(look, static it => it.Paint()));

        var margin = _sprite.Margin;
        var min = Node.Corner;
        Slices.Draw(brush, _sprite, min - new Vector2(margin.X, margin.Y), min + size + new Vector2(margin.Z, margin.W), Color.White.WithAlpha(Color.A), Material);
    }
}
