using SkiaSharp;

namespace Engine;

/// <summary>A plain ring, or a disc where it is thick enough. White, so that its colour can change freely.</summary>
internal readonly record struct RingLook(float Diameter, float Thickness)
{
    public Sprite Paint()
    {
        var (diameter, thickness) = (Diameter, Math.Min(Thickness, Diameter / 2));
        var texture = Paintings.Paint(diameter, diameter, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = thickness };
            canvas.DrawCircle(diameter / 2, diameter / 2, (diameter - thickness) / 2, paint);
        });
        return new Sprite(texture, TexelsPerUnit: Paintings.Scale);
    }
}
