using System.Numerics;

namespace Engine;

/// <summary>Draws text in the UI. Newlines in the text start new lines.</summary>
public sealed class Label : Graphic, IArranger
{
    private TextLook _look;
    private Sprite? _sprite;

    [Inject] private readonly Paintings _paintings = null!;

    public Label() => IsTouchable = false;

    public string Text { get; set; } = "";
    public float Size { get; set; } = 32;
    public Font Font { get; set; } = Font.Heading;
    public Color? Outline { get; set; }
    public Align Align { get; set; } = Align.Center;

    /// <summary>Wraps lines at the node's width.</summary>
    public bool Wraps { get; set; }

    /// <summary>Shrinks the text if it doesn't fit into the node.</summary>
    public bool Fits { get; set; }

    /// <summary>Resizes the node to fit its text, or only its height if Wraps is set.</summary>
    public bool HugsText { get; set; }

    public void Arrange()
    {
        if (!HugsText)
            return;
        var size = Painted()?.Size ?? Vector2.Zero;
        if (Wraps)
            size.X = Node.Size.X;
        if (size != Node.Size)
            Node.Size = size;
    }

    protected internal override void Draw(Brush brush)
    {
        if (Painted() is not { } sprite)
            return;
        var scale = FitScale();
        var size = sprite.Size * scale;
        var min = Node.Corner + (Node.Size - size) * Align.Part();
        var margin = sprite.Margin * scale;
        brush.Rectangle(min - new Vector2(margin.X, margin.Y), min + size + new Vector2(margin.Z, margin.W), sprite.Texture, Vector2.Zero, Vector2.One, Tint, Material);
    }

    /// <summary>
    /// The vertex colour. Plain text is rendered white and tinted, so colour changes need no new texture. Outlined text has its colours in the texture, so only the
    /// alpha is applied.
    /// </summary>
    private Color Tint => Outline is null ? Color : Color.White.WithAlpha(Color.A);

    private float FitScale()
    {
        if (!Fits || Painted() is not { } sprite)
            return 1;
        var room = Node.Size / Vector2.Max(sprite.Size, Vector2.One);
        return Math.Min(1, Math.Min(room.X, room.Y));
    }

    private Sprite? Painted()
    {
        if (string.IsNullOrWhiteSpace(Text))
            return null;
        var ink = Outline is null ? Color.White : Color.WithAlpha(1);
        var room = Wraps ? Node.Size : new Vector2(float.PositiveInfinity);
        var look = new TextLook(Text, Font, Size, ink, Outline, room.X, Fits ? room.Y : float.PositiveInfinity, Align.Part().X);
        if (_sprite is null || look != _look)
            (_look, _sprite) = (look, _paintings.Get(look, static it => it.Paint()));
        return _sprite;
    }
}
