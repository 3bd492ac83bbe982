using SkiaSharp;

namespace Engine.Desktop;

/// <summary>A screenshot: RGBA, top row first.</summary>
public sealed record Photo(int Width, int Height, byte[] Pixels)
{
    public Color this[int x, int y]
    {
        get
        {
            var i = (y * Width + x) * 4;
            return new(Pixels[i] / 255f, Pixels[i + 1] / 255f, Pixels[i + 2] / 255f, Pixels[i + 3] / 255f);
        }
    }

    public void Save(string file)
    {
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var image = SKImage.FromPixelCopy(info, Pixels);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }
}
