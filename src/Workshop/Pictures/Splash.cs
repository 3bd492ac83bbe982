using SkiaSharp;
using Workshop.Pictures.Kit;

namespace Workshop.Pictures;

/// <summary>What the player sees while the game starts.</summary>
public static class Splash
{
    private static readonly (char Letter, uint Colour, float Turn, float Lift)[] Name =
    [
        ('N', 0xFF7062, -7, 6), ('u', 0xFFB03A, 4, 0), ('b', 0x82CD5A, -4, 6), ('b', 0x46BEF0, 5, 2), ('i', 0x9678F5, -3, 7), ('x', 0xFF8CC4, 8, 0),
    ];

    public static IEnumerable<PictureRecipe> All =>
    [
        new("splash/title", Title),
    ];

    private static SKImage Title()
    {
        const float size = 170;
        using var tray = new Tray(660, 250);
        var letters = new List<(Cutter Cutter, uint Colour)>();
        var left = 0f;
        foreach (var (letter, colour, turn, lift) in Name)
        {
            var (cutter, width) = Letters.Of(letter, size);
            letters.Add((cutter.Place(left + width / 2 - 48, 80 - lift, turn), colour));
            left += width * 0.97f;
        }
        var start = (660 - left) / 2;
        letters = [.. letters.Select(l => (l.Cutter.Place(start), l.Colour))];
        tray.Lay(0x7552D6, 16, [.. letters.Select(l => l.Cutter.Place(0, 12) with { Line = 42 })]);
        tray.Lay(0xFFFDF8, 14, [.. letters.Select(l => l.Cutter with { Line = 33 })]);
        foreach (var (cutter, colour) in letters)
            tray.Lay(colour, 15, cutter with { Line = 8 });
        return tray.Finish();
    }
}
