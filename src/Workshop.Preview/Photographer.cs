using Engine.Desktop;
using Nubbix.App;
using SkiaSharp;

namespace Workshop.Preview;

internal static class Photographer
{
    private const int Cell = 300;
    private const int Columns = 6;

    private static readonly string Baked = Content.DefaultFolder();

    public static void Model(string name, string file, Shot shot)
    {
        using var studio = new Studio(shot.IsFull);
        studio.Take(Find(name), shot).Save(file);
    }

    public static void Home(string file, double seconds)
    {
        using var host = new WindowHost(new AppScene());
        host.Run(seconds, 0.1f);
        host.TakePhoto().Save(file);
    }

    public static void Sheet(string file)
    {
        var models = Directory.GetFiles(Baked, "*.glb", SearchOption.AllDirectories).Order().ToArray();
        using var surface = SKSurface.Create(new SKImageInfo(Columns * Cell, (models.Length + Columns - 1) / Columns * Cell));
        using var ink = new SKPaint { Color = new SKColor(0x4A, 0x3A, 0x6E), IsAntialias = true };
        using var typeface = SKTypeface.FromStream(typeof(Photographer).Assembly.GetManifestResourceStream("Label.ttf"));
        using var font = new SKFont(typeface, 16);
        using var studio = new Studio(isFull: false);
        for (var i = 0; i < models.Length; i++)
        {
            var (x, y) = (i % Columns * Cell, i / Columns * Cell);
            var photo = studio.Take(models[i], new Shot { Size = (Cell, Cell) });
            using var picture = SKImage.FromPixelCopy(new SKImageInfo(Cell, Cell, SKColorType.Rgba8888), photo.Pixels);
            surface.Canvas.DrawImage(picture, x, y, SKSamplingOptions.Default);
            surface.Canvas.DrawText(Path.GetRelativePath(Baked, models[i]), x + 8, y + Cell - 10, SKTextAlign.Left, font, ink);
        }
        using var data = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    private static string Find(string name)
    {
        var file = File.Exists(name) ? name : Path.Combine(Baked, name + ".glb");
        return File.Exists(file) ? file : throw new FileNotFoundException($"There is no model {name}; bake first");
    }
}
