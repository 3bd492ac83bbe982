using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Props;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Pictures;

/// <summary>Pictures for the reward screens.</summary>
public static class Gifts
{
    public static IEnumerable<PictureRecipe> All =>
    [
        new("gifts/premium-ground", () => Picture.Paint(8, 320, canvas => Picture.Fade(canvas, 320, 0xFFD95E, 0xF5784B))),
        Take("gifts/snippet", 96, Celebration.Snippet, new(-20, 18, 0)),
        Take("gifts/bar", 640, () => Celebration.Bar(White), default),
        Take("gifts/bar-full", 640, () => Celebration.Bar(Full), default),
        Take("gifts/bar-end", 72, () => Celebration.BarEnd(Full), default),
        Take("gifts/star", 560, Celebration.Star, default),
        Take("gifts/medal", 480, Celebration.Medal, default),
        .. new (string, uint)[] { ("red", 0xFF7062), ("blue", 0x46BEF0), ("yellow", 0xFFC533), ("green", 0x82CD5A), ("pink", 0xFF8CC4), ("orange", 0xFF9A3D) }
            .Select(balloon => Take($"gifts/balloon-{balloon.Item1}", 220, () => Celebration.Balloon(balloon.Item2), default)),
    ];

    private static Vector4 Full => Colour(0x8A66F5);

    private static PictureRecipe Take(string name, int size, Func<Model> model, Vector3 turn) =>
        new(name, new Photo(model, size) { Turn = turn, Margin = 0.02f }.Take);
}
