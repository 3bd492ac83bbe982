using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Levels;

/// <summary>Repeated scenery of the level map: trees, bushes, flowers, stones and clouds.</summary>
public static class Greenery
{
    private static readonly Vector4 Pebble = Colour(0xD9D2E6);

    public static IEnumerable<ModelRecipe> Trees =>
        [Tree("tree", Colour(0x58B84E), Colour(0x93D95F)), Tree("tree-pink", Colour(0xFF8DB8), Colour(0xFFC3DA)), Tree("tree-violet", Colour(0xA77FF2), Colour(0xDCC4FF))];

    public static IEnumerable<ModelRecipe> Bushes =>
        [Bush("bush", Colour(0x6CC855), Colour(0xA4E476)), Bush("bush-pink", Colour(0xFF86AE), Colour(0xFFB9D2)), Bush("bush-violet", Colour(0x9C7FF0), Colour(0xCDB8FF))];

    public static IEnumerable<ModelRecipe> Flowers =>
        [Flower("flower", White, Honey), Flower("flower-pink", Colour(0xFF6FA5), Lemon), Flower("flower-violet", Colour(0x9A78F2), Lemon)];

    public static readonly ModelRecipe Fir = new("levels/fir", () => new Model(new Part("Fir",
    [
        new(Capsule(default, At(0, 0.35f, 0), 0.09f, Wood), 0.05f),
        .. Enumerable.Range(0, 3).Select(i => new Lump(Capsule(At(0, 0.38f + i * 0.3f, 0), At(0, 0.85f + i * 0.32f, 0), 0.38f - 0.085f * i, 0.05f, Vector4.Lerp(Colour(0x3FA86B), Colour(0x7AD08A), i / 2f)), 0.06f)),
    ])) { OcclusionReach = 0.3f });

    public static readonly ModelRecipe Stone = new("levels/stone", () => new Model(new Part("Stone", 0.065f,
        Shape.Join(0.05f, Ball(At(0, 0.05f, 0), At(0.2f, 0.14f, 0.16f), Pebble), Ball(At(0.17f, 0.02f, 0.06f), At(0.11f, 0.09f, 0.1f), Pebble))) { Gloss = 0.15f }) { OcclusionReach = 0.25f });

    public static readonly ModelRecipe Cloud = new("levels/cloud", () => new Model(new Part("Cloud", 0.03f, Shape.Join(0.03f,
        [.. new Vector4[] { new(0, 0.25f, 0, 0.95f), new(-1, -0.1f, 0.25f, 0.68f), new(1.05f, 0, 0.1f, 0.74f), new(0.45f, -0.2f, 0.6f, 0.6f), new(-1.75f, -0.3f, 0, 0.42f), new(1.85f, -0.26f, 0, 0.46f), new(-0.4f, -0.25f, 0.65f, 0.5f) }
            .Select(ball => ball * 0.27f).Select(ball => Ball(ball.AsVector3(), ball.W, White))])) { Gloss = 0.05f, Glow = 0.35f }) { OcclusionReach = 0.2f });

    private static ModelRecipe Tree(string name, Vector4 dark, Vector4 light) => new($"levels/{name}", () => new Model(new Part("Tree",
        new Lump(Capsule(default, At(0, 0.45f, 0), 0.1f, 0.08f, Wood), 0.05f),
        new Lump(Shape.Join(0.09f, Ball(At(0, 0.82f, 0), 0.42f, dark), Ball(At(0.32f, 0.64f, 0.08f), 0.28f, dark), Ball(At(-0.32f, 0.67f, 0.06f), 0.29f, dark), Ball(At(0.05f, 0.62f, 0.3f), 0.26f, dark))
            .Paint((point, own) => Vector4.Lerp(own, light, Ramp(0.5f, 1.2f, point.Y))), 0.065f)) { Gloss = 0.12f }) { OcclusionReach = 0.35f });

    private static ModelRecipe Bush(string name, Vector4 dark, Vector4 light) => new($"levels/{name}", () => new Model(new Part("Bush", 0.075f,
        Shape.Join(0.06f, Ball(At(0, 0.14f, 0), 0.26f, dark), Ball(At(0.25f, 0.08f, 0.03f), 0.19f, dark), Ball(At(-0.25f, 0.09f, 0), 0.2f, dark))
            .Paint((point, own) => Vector4.Lerp(own, light, Ramp(0.05f, 0.4f, point.Y)))) { Gloss = 0.1f }) { OcclusionReach = 0.3f });

    private static ModelRecipe Flower(string name, Vector4 petal, Vector4 heart) => new($"levels/{name}", () => new Model(new Part("Flower",
        new Lump(Shape.Join(0.01f, [.. Enumerable.Range(0, 6).Select(i => Ball(At(0, 0.1f, 0.075f), At(0.045f, 0.025f, 0.065f), petal).Turn(y: i * 60))]), 0.03f),
        new Lump(Ball(At(0, 0.12f, 0), At(0.05f, 0.035f, 0.05f), heart), 0.028f)) { Gloss = 0.2f }) { OcclusionReach = 0.15f });
}
