using Workshop.Clay;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Pictures;

/// <summary>The falling notes of the dance game: coins in three colours and the symbols drawn on them, all with the same framing.</summary>
public static class Notes
{
    private static readonly Box Frame = Box.Around(default, At(1.03f, 1.03f, 0.5f));

    public static IEnumerable<PictureRecipe> All =>
    [
        Coin("blue", 0x2FB4F0), Coin("purple", 0x9B62F5), Coin("green", 0x6CCB3C),
        Sign("one", -0.02f), Sign("two", -0.2f, 0.28f), Sign("three", -0.36f, 0.03f, 0.42f),
    ];

    private static PictureRecipe Coin(string name, uint colour) => Picture(name, () => new Model(new Part("Coin",
        new Lump(Disc(default, 1, 0.22f, 0.16f, White).Turn(x: 90), 0.05f),
        new Lump(Disc(At(0, 0.12f, 0), 0.82f, 0.2f, 0.13f, Colour(colour)).Turn(x: 90), 0.05f)) { Gloss = 0.7f }) { OcclusionReach = 0.3f });

    /// <summary>A music symbol with one note head at each given x. Several notes are joined by a beam.</summary>
    private static PictureRecipe Sign(string name, params float[] heads) => Picture(name, () =>
    {
        const float top = 0.42f, height = 0.38f;
        var parts = new List<Shape>();
        foreach (var x in heads)
        {
            parts.Add(Ball(default, At(0.17f, 0.13f, 0.12f), White).Turn(z: 22).Move(x - 0.1f, -0.36f, height));
            parts.Add(Capsule(At(x + 0.03f, -0.33f, height), At(x + 0.03f, top, height), 0.055f, White));
        }
        parts.Add(heads.Length == 1
            ? Rope(0.075f, White, At(heads[0] + 0.03f, top, height), At(heads[0] + 0.2f, top - 0.16f, height), At(heads[0] + 0.26f, top - 0.42f, height))
            : Capsule(At(heads[0] + 0.03f, top, height), At(heads[^1] + 0.03f, top, height), 0.1f, White));
        return new Model(new Part("Sign", new Lump(Shape.Join(0.03f, parts), 0.032f)) { Gloss = 0.5f }) { OcclusionReach = 0.2f };
    });

    private static PictureRecipe Picture(string name, Func<Model> model) => new($"notes/{name}", new Photo(model, 192) { Turn = default, Frame = Frame, Margin = 0.01f }.Take);
}
