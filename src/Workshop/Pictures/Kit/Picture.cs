using System.Numerics;
using SkiaSharp;

namespace Workshop.Pictures.Kit;

public static class Picture
{
    public static SKImage Paint(int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear();
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Averages samples, several along each side of a pixel.</summary>
    public static SKImage Of(Vector4[] samples, int width, int height, int fineness)
    {
        var info = new SKImageInfo(width / fineness, height / fineness, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new byte[info.BytesSize];
        for (var y = 0; y < info.Height; y++)
            for (var x = 0; x < info.Width; x++)
            {
                var sum = Vector4.Zero;
                for (var i = 0; i < fineness * fineness; i++)
                    sum += samples[(y * fineness + i / fineness) * width + x * fineness + i % fineness];
                sum *= 255f / (fineness * fineness);
                for (var part = 0; part < 4; part++)
                    pixels[(y * info.Width + x) * 4 + part] = (byte)(sum[part] + 0.5f);
            }
        return SKImage.FromPixelCopy(info, pixels);
    }
}
