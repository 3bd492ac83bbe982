using Engine.Desktop;
using SkiaSharp;

namespace Workshop.Preview;

/// <summary>A large canvas on which pictures are laid out with captions.</summary>
internal sealed class Poster : IDisposable
{
    private readonly SKSurface _surface;
    private readonly SKPaint _ink = new() { Color = new SKColor(0xFF4A3A6E), IsAntialias = true };
    private readonly SKFont _font;

    public Poster(int width, int height)
    {
        _surface = SKSurface.Create(new SKImageInfo(width, height));
        _surface.Canvas.Clear(new SKColor(0xFFF5E4D9));
        _font = new SKFont(SKTypeface.FromStream(typeof(Poster).Assembly.GetManifestResourceStream("Label.ttf")), 13);
    }

    public SKCanvas Canvas => _surface.Canvas;

    public void Add(Photo photo, float left, float top)
    {
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(photo.Width, photo.Height, SKColorType.Rgba8888), photo.Pixels);
        Canvas.DrawImage(picture, left, top, SKSamplingOptions.Default);
    }

    public void Write(string text, float left, float bottom) => Canvas.DrawText(text, left + 8, bottom - 8, SKTextAlign.Left, _font, _ink);

    public void Save(string file)
    {
        using var picture = _surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    public void Dispose()
    {
        _font.Typeface.Dispose();
        _font.Dispose();
        _ink.Dispose();
        _surface.Dispose();
    }
}
