using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Props;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Pictures;

/// <summary>Photographs for the screens that give something.</summary>
public static class Gifts
{
    public static IEnumerable<PictureRecipe> All =>
    [
        Take("gifts/snippet", 96, Celebration.Snippet, new(-20, 18, 0)),
        Take("gifts/bar", 640, () => Celebration.Bar(White), default),
        Take("gifts/bar-full", 640, () => Celebration.Bar(Full), default),
        Take("gifts/bar-end", 72, () => Celebration.BarEnd(Full), default),
        Take("gifts/medal", 480, Celebration.Medal, default),
        .. new (string, uint)[] { ("red", 0xFF7062), ("blue", 0x46BEF0), ("yellow", 0xFFC533), ("green", 0x82CD5A), ("pink", 0xFF8CC4), ("orange", 0xFF9A3D) }
            .Select(balloon => Take($"gifts/balloon-{balloon.Item1}", 220, () => Celebration.Balloon(balloon.Item2), default)),

        // what foods are melted from: cubes of two kinds of dough
        Substance("apple", Red, Leaf), Substance("burger", Crust, Chocolate), Substance("cake", Pink, Cream), Substance("pepper", Red, Orange),
        Substance("tomato", Coral, DeepLeaf), Substance("worm", Rose, Terracotta), Substance("bacon", Terracotta, Cream), Substance("banana", Lemon, Honey),
        Substance("carrot", Orange, Leaf), Substance("chicken", Crust, White), Substance("hotdog", Coral, Dough), Substance("pancake", Dough, Honey),
    ];

    private static Vector4 Full => Colour(0x8A66F5);

    private static PictureRecipe Take(string name, int size, Func<Model> model, Vector3 turn) =>
        new(name, new Photo(model, size) { Turn = turn, Margin = 0.02f }.Take);

    private static PictureRecipe Substance(string food, Vector4 dough, Vector4 filling) => Take($"substances/{food}", 320, () => new Model(new Part("Cube",
        new Lump(Block(default, At(1, 0.42f, 1), 0.3f, dough), 0.05f),
        new Lump(Block(At(0, 0.62f, 0), At(0.94f, 0.3f, 0.94f), 0.26f, filling), 0.05f),
        new Lump(Block(At(0, 1.24f, 0), At(1, 0.42f, 1), 0.3f, dough), 0.05f)) { Gloss = 0.6f }), new(-22, 32, 0));
}
