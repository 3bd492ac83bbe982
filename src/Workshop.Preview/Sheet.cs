using SkiaSharp;

namespace Workshop.Preview;

/// All that was baked for the eye, in one picture, to judge whether it belongs to one world.
internal sealed class Sheet : IDisposable
{
    private const int Cell = 240;
    private const int Columns = 12;

    private readonly string _baked;
    private readonly string[] _models;
    private readonly string[] _pictures;
    private readonly SKSurface _surface;
    private readonly SKFont _font;
    private int _used;

    public Sheet(string baked)
    {
        _baked = baked;
        _models = [.. Directory.GetFiles(baked, "*.glb", SearchOption.AllDirectories).Order()];
        _pictures = [.. Directory.GetFiles(baked, "*.png", SearchOption.AllDirectories).Where(file => !IsShadow(file)).Order()];
        _surface = SKSurface.Create(new SKImageInfo(Columns * Cell, (_models.Length + _pictures.Length + Columns - 1) / Columns * Cell));
        _surface.Canvas.Clear(new SKColor(0xFFF5E4D9));
        _font = new SKFont(SKTypeface.FromStream(typeof(Sheet).Assembly.GetManifestResourceStream("Label.ttf")), 13);
    }

    public void Save(string file)
    {
        using (var studio = new Studio(isFull: false))
        {
            foreach (var model in _models)
                Add(model, place => DrawModel(studio, model, place));
        }
        foreach (var picture in _pictures)
            Add(picture, place => DrawPicture(picture, place));

        using var data = _surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    public void Dispose()
    {
        _font.Typeface.Dispose();
        _font.Dispose();
        _surface.Dispose();
    }

    private static bool IsShadow(string file) => file.EndsWith("-shadow.png", StringComparison.Ordinal);

    private void Add(string file, Action<SKRect> draw)
    {
        var place = SKRect.Create(_used % Columns * Cell, _used / Columns * Cell, Cell, Cell);
        _used++;
        draw(place);
        using var ink = new SKPaint { Color = new SKColor(0xFF4A3A6E), IsAntialias = true };
        _surface.Canvas.DrawText(Path.GetRelativePath(_baked, file), place.Left + 8, place.Bottom - 8, SKTextAlign.Left, _font, ink);
    }

    private void DrawModel(Studio studio, string file, SKRect place)
    {
        var photo = studio.Take(file, new Shot { Size = (Cell, Cell) });
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(Cell, Cell, SKColorType.Rgba8888), photo.Pixels);
        _surface.Canvas.DrawImage(picture, place.Left, place.Top, SKSamplingOptions.Default);
    }

    /// White signs get a colour, as the game gives them one; beside it they stand on a button in their real size.
    private void DrawPicture(string file, SKRect place)
    {
        place.Inflate(-20, -20);
        if (Path.GetFileName(Path.GetDirectoryName(file)) != "icons")
        {
            Draw(file.Replace(".png", "-shadow.png", StringComparison.Ordinal), place);
            Draw(file, place);
            return;
        }

        var (large, button) = (SKRect.Create(place.Left, place.Top + 20, 130, 130), SKRect.Create(place.Right - 64, place.Top + 50, 64, 64));
        using var coral = new SKPaint { Color = new SKColor(0xFFFF7062), IsAntialias = true };
        using var tint = SKColorFilter.CreateBlendMode(new SKColor(0xFF4A3A6E), SKBlendMode.Modulate);
        _surface.Canvas.DrawRoundRect(button, 22, 22, coral);
        Draw(file, SKRect.Inflate(button, -12, -12));
        Draw(file, large, tint);
    }

    private void Draw(string file, SKRect place, SKColorFilter? tint = null)
    {
        if (!File.Exists(file))
            return;
        using var picture = SKImage.FromEncodedData(file);
        using var paint = new SKPaint { ColorFilter = tint };
        var size = new SKSize(picture.Width, picture.Height);
        var isSmall = size.Width < place.Width && size.Height < place.Height;
        var fitting = isSmall ? SKRect.Create(place.MidX - size.Width / 2, place.MidY - size.Height / 2, size.Width, size.Height) : place.AspectFit(size);
        _surface.Canvas.DrawImage(picture, fitting, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }
}
