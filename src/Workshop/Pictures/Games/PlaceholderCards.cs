using SkiaSharp;
using Workshop.Pictures.Kit;

namespace Workshop.Pictures.Games;

/// <summary>
/// Cards for the locked placeholder entries of the mini game list. Each shows several copies of one object on a gradient; the centre is kept free for the lock
/// icon.
/// </summary>
public static class PlaceholderCards
{
    private const int Width = 628, Height = 358;

    private static readonly (float X, float Y, float Size, float Degrees)[] Places = [(122, 210, 200, -12), (512, 136, 180, 14), (80, 62, 76, 16), (540, 296, 84, -18)];

    public static IEnumerable<PictureRecipe> All =>
    [
        Card("moonhop", "moon", 0x3B3E9C, 0x8F7BEA), Card("starcatch", "star", 0x2B6CC4, 0x8FD6FA), Card("heartmatch", "heart", 0xFFB3C7, 0xFFEBDD),
        Card("sunchase", "sun", 0x58BDF5, 0xDDF5FF), Card("timetrial", "clock", 0xFFC766, 0xFFF0C9), Card("sproutrace", "sprout", 0x3F9E5A, 0xA9DE7C),
        Card("gifthunt", "gift", 0x5FD0C5, 0xDDF9EC), Card("lamplighter", "light-on", 0x54408F, 0xD98BC9), Card("gearworks", "gear", 0xFF9C7D, 0xFFE0B8),
    ];

    private static PictureRecipe Card(string name, string thing, uint top, uint bottom)
    {
        var recipe = Things.All.First(one => one.Name == $"things/{thing}");
        return new($"games/{name}", () => Picture.Paint(Width, Height, canvas =>
        {
            Picture.Fade(canvas, Height, top, bottom);
            using var image = recipe.Make();
            foreach (var (x, y, size, degrees) in Places)
            {
                canvas.SetMatrix(SKMatrix.CreateRotationDegrees(degrees, x, y));
                canvas.DrawImage(image, SKRect.Create(x - size / 2, y - size / 2, size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            }
        }));
    }
}
