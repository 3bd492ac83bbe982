using SkiaSharp;

namespace Workshop.Preview;

/// <summary>A contact sheet of all baked models and pictures, to check that their style is consistent.</summary>
internal static class ContentSheet
{
    private const int Cell = 240;
    private const int Columns = 12;

    public static void Save(string file)
    {
        var baked = ContentFolder.Find();
        string[] shown = [.. FilesIn(baked, "*.glb"), .. FilesIn(baked, "*.png").Where(picture => !IsShadow(picture))];
        using var poster = new Poster(Columns * Cell, (shown.Length + Columns - 1) / Columns * Cell);
        using var studio = new Studio();
        for (var i = 0; i < shown.Length; i++)
        {
            var place = SKRect.Create(i % Columns * Cell, i / Columns * Cell, Cell, Cell);
            if (shown[i].EndsWith(".glb", StringComparison.Ordinal))
                poster.Add(studio.Take(shown[i], new Shot { Size = (Cell, Cell) }), place.Left, place.Top);
            else
                DrawPicture(poster.Canvas, shown[i], SKRect.Inflate(place, -20, -20));
            poster.Write(Path.GetRelativePath(baked, shown[i]), place.Left, place.Bottom);
        }
        poster.Save(file);
    }

    private static IEnumerable<string> FilesIn(string folder, string pattern) => Directory.GetFiles(folder, pattern, SearchOption.AllDirectories).Order();
    private static bool IsShadow(string file) => file.EndsWith("-shadow.png", StringComparison.Ordinal);

    /// <summary>Draws one picture. Icons are white, so they are tinted as in the game, and drawn a second time on a button, about as small as in the game.</summary>
    private static void DrawPicture(SKCanvas canvas, string file, SKRect place)
    {
        if (Path.GetFileName(Path.GetDirectoryName(file)) != "icons")
        {
            Draw(canvas, file.Replace(".png", "-shadow.png", StringComparison.Ordinal), place);
            Draw(canvas, file, place);
            return;
        }

        var (large, button) = (SKRect.Create(place.Left, place.Top + 20, 130, 130), SKRect.Create(place.Right - 64, place.Top + 50, 64, 64));
        using var coral = new SKPaint { Color = new SKColor(0xFFFF7062), IsAntialias = true };
        using var tint = SKColorFilter.CreateBlendMode(new SKColor(0xFF4A3A6E), SKBlendMode.Modulate);
        canvas.DrawRoundRect(button, 22, 22, coral);
        Draw(canvas, file, SKRect.Inflate(button, -12, -12));
        Draw(canvas, file, large, tint);
    }

    private static void Draw(SKCanvas canvas, string file, SKRect place, SKColorFilter? tint = null)
    {
        if (!File.Exists(file))
            return;
        using var picture = SKImage.FromEncodedData(file);
        using var paint = new SKPaint { ColorFilter = tint };
        var size = new SKSize(picture.Width, picture.Height);
        var isSmall = size.Width < place.Width && size.Height < place.Height;
        var fitting = isSmall ? SKRect.Create(place.MidX - size.Width / 2, place.MidY - size.Height / 2, size.Width, size.Height) : place.AspectFit(size);
        canvas.DrawImage(picture, fitting, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }
}
