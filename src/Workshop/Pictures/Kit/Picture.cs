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

    /// <summary>Fills the canvas with a vertical gradient between two RGB colours.</summary>
    public static void Fade(SKCanvas canvas, int height, uint top, uint bottom)
    {
        using var shader = SKShader.CreateLinearGradient(default, new SKPoint(0, height), [new SKColor(0xFF000000 | top), new SKColor(0xFF000000 | bottom)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawPaint(paint);
    }

    /// <summary>Averages samples, several along each side of a pixel.</summary>
    public static SKImage Of(Vector4[] samples, int width, int height, int fineness)
    {
        var pixels = new byte[4 * (width / fineness) * (height / fineness)];
        Average(samples, width / fineness, fineness, pixels);
        return Of(pixels, width / fineness, height / fineness);
    }

    public static SKImage Of(byte[] pixels, int width, int height) =>
        SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);

    /// <summary>Fills rows of pixels, as many as there is room for.</summary>
    public static void Average(Vector4[] samples, int width, int fineness, Span<byte> pixels)
    {
        for (var pixel = 0; pixel < pixels.Length / 4; pixel++)
        {
            var first = (pixel / width * width * fineness + pixel % width) * fineness;
            var sum = Vector4.Zero;
            for (var i = 0; i < fineness * fineness; i++)
                sum += samples[first + i / fineness * width * fineness + i % fineness];
            sum *= 255f / (fineness * fineness);
            for (var part = 0; part < 4; part++)
                pixels[pixel * 4 + part] = (byte)(sum[part] + 0.5f);
        }
    }
}
