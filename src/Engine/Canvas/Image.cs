using System.Numerics;

namespace Engine;

public enum ImageKind { Simple, Filled }

/// <summary>The direction in which an image fills. Radial fills run clockwise from the top.</summary>
public enum FillKind { Radial, Right, Left, Up, Down }

/// <summary>Shows a sprite, or a plain colour without one. A sprite with borders keeps its corners at any size.</summary>
public sealed class Image : Graphic
{
    private Sprite? _round;
    private Material? _rounding;

    [Inject] private readonly Paintings _paintings = null!;
    [Inject] private readonly Content _content = null!;

    public Image() => IsTouchable = false;

    public Sprite? Sprite { get; set; }

    /// <summary>The sprite's asset name, such as "pictures/icons/star". The sprite is loaded and released together with this component.</summary>
    public string? Picture { get; init; }

    public ImageKind Kind { get; set; }
    public FillKind Fill { get; set; }
    public float FillAmount { get; set; } = 1;

    /// <summary>Corner radius in UI units, for a plain colour or a sprite.</summary>
    public float Radius { get; init; }

    /// <summary>Fits the sprite into the rectangle instead of stretching it.</summary>
    public bool KeepsAspect { get; set; }

    protected internal override void Draw(Brush brush)
    {
        var sprite = Sprite ?? (Radius > 0 ? _round ??= _paintings.Ring(2 * Radius, Radius) with { Border = new(Radius) } : null);
        var min = Node.Corner;
        var max = min + Node.Size;
        if (KeepsAspect && sprite is not null)
            Fit(ref min, ref max, sprite.Size);
        if (Radius > 0 && Sprite is not null)
            (_rounding ??= new Material(Shader.RoundCorners)).Set("_Shape", new Vector4(max - min, Radius, 0));
        if (sprite is { Margin: var margin })
        {
            min -= new Vector2(margin.X, margin.Y);
            max += new Vector2(margin.Z, margin.W);
        }

        var isFilled = Kind == ImageKind.Filled;
        if (isFilled && Fill == FillKind.Radial)
            DrawSector(brush, sprite, min, max);
        else
            DrawPart(brush, sprite, min, max, isFilled ? Math.Clamp(FillAmount, 0, 1) : 1);
    }

    protected override void OnWake()
    {
        if (Picture is not null)
            Sprite = _content.Load<Sprite>(Picture);
    }

    protected override void OnDestroy()
    {
        if (Picture is not null)
            _content.Release<Sprite>(Picture);
    }

    private static void Fit(ref Vector2 min, ref Vector2 max, Vector2 size)
    {
        var room = max - min;
        var scale = Math.Min(room.X / size.X, room.Y / size.Y);
        var rest = (room - size * scale) / 2;
        (min, max) = (min + rest, max - rest);
    }

    private void DrawPart(Brush brush, Sprite? sprite, Vector2 min, Vector2 max, float amount)
    {
        if (amount == 0)
            return;
        var (from, to) = Fill switch
        {
            FillKind.Left => (new Vector2(1 - amount, 0), Vector2.One),
            FillKind.Up => (Vector2.Zero, new Vector2(1, amount)),
            FillKind.Down => (new Vector2(0, 1 - amount), Vector2.One),
            _ => (Vector2.Zero, new Vector2(amount, 1)),
        };
        (min, max) = (min + (max - min) * from, min + (max - min) * to);

        // a nine-slice sprite is resized instead of cropped, so bars stay round at both ends
        if (sprite is not null && sprite.Border != default)
        {
            var rest = amount < 1 ? DotInset(max - min) : Vector2.Zero;
            Slices.Draw(brush, sprite, min + rest, max - rest, Color, Material ?? _rounding);
        }
        else
            brush.Rectangle(min, max, sprite?.Texture, new Vector2(from.X, 1 - to.Y), new Vector2(to.X, 1 - from.Y), Color, Material ?? _rounding);
    }

    /// <summary>Returns the inset that draws a nearly empty bar as a growing dot. A full-height sliver would stick out of a rounded track.</summary>
    private Vector2 DotInset(Vector2 size) => Fill is FillKind.Up or FillKind.Down
        ? new(Math.Max(0, size.X - size.Y) / 2, 0)
        : new(0, Math.Max(0, size.Y - size.X) / 2);

    private void DrawSector(Brush brush, Sprite? sprite, Vector2 min, Vector2 max)
    {
        var amount = Math.Clamp(FillAmount, 0, 1);
        if (amount == 0)
            return;

        // draw the radial fill in two halves, because a triangle fan needs a convex shape
        DrawSector(brush, sprite, min, max, 0, Math.Min(amount, 0.5f));
        if (amount > 0.5f)
            DrawSector(brush, sprite, min, max, 0.5f, amount);
    }

    private void DrawSector(Brush brush, Sprite? sprite, Vector2 min, Vector2 max, float from, float to)
    {
        Span<Vector2> corners = stackalloc Vector2[8];
        var (center, half) = ((min + max) / 2, (max - min) / 2);
        var count = 0;
        corners[count++] = center;
        corners[count++] = center + half * OnSquare(from);
        for (var corner = 0.125f; corner < 1; corner += 0.25f)
        {
            if (corner > from && corner < to)
                corners[count++] = center + half * OnSquare(corner);
        }
        corners[count++] = center + half * OnSquare(to);
        brush.Shape(corners[..count], min, max, sprite?.Texture, Color, Material ?? _rounding);
    }

    /// <summary>Returns the point on the edge of the square from -1 to 1 at an angle given in turns (0 to 1), clockwise from the top.</summary>
    private static Vector2 OnSquare(float turn)
    {
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(x, y) / Math.Max(Math.Abs(x), Math.Abs(y));
    }
}
