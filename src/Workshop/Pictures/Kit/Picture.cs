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

    /// <summary>Downsamples a supersampled buffer to an image.</summary>
    public static SKImage Of(Vector4[] samples, int width, int height, int supersampling)
    {
        var pixels = new byte[4 * (width / supersampling) * (height / supersampling)];
        Average(samples, width / supersampling, supersampling, pixels);
        return Of(pixels, width / supersampling, height / supersampling);
    }

    public static SKImage Of(byte[] pixels, int width, int height) =>
        SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);

    /// <summary>Averages each square block of samples into one RGBA pixel, until <paramref name="pixels"/> is full.</summary>
    public static void Average(Vector4[] samples, int width, int supersampling, Span<byte> pixels)
    {
        for (var pixel = 0; pixel < pixels.Length / 4; pixel++)
        {
            var first = (pixel / width * width * supersampling + pixel % width) * supersampling;
            var sum = Vector4.Zero;
            for (var i = 0; i < supersampling * supersampling; i++)
                sum += samples[first + i / supersampling * width * supersampling + i % supersampling];
            sum *= 255f / (supersampling * supersampling);
            for (var part = 0; part < 4; part++)
                pixels[pixel * 4 + part] = (byte)(sum[part] + 0.5f);
        }
    }
}
