using SkiaSharp;

namespace Engine;

/// <summary>Renders a ring, or a disc if the thickness reaches the radius. It is white, so that it can be tinted.</summary>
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
