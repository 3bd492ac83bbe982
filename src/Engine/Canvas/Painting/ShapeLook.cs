using SkiaSharp;

namespace Engine;

/// A plain symbol with soft corners. White, so that its colour can change freely.
internal readonly record struct ShapeLook(string Path, float Size)
{
    /// The square in which the path's coordinates lie.
    private const float Room = 48;

    public Sprite Paint()
    {
        var look = this;
        var texture = Paintings.Paint(Size, Size, canvas =>
        {
            using var path = SKPath.ParseSvgPathData(look.Path);
            using var corners = SKPathEffect.CreateCorner(4);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, PathEffect = corners };
            canvas.Scale(look.Size / Room);
            canvas.DrawPath(path, paint);
        });
        return new Sprite(texture, TexelsPerUnit: Paintings.Scale);
    }
}
