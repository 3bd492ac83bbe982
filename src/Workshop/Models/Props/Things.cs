using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>Single things that the game puts where it needs them.</summary>
public static class Things
{
    /// <summary>A helping hand that points up, about two units high; its finger tip is at the origin.</summary>
    public static readonly ModelRecipe Hand = new("props/hand", () =>
    {
        var glove = Colour(0xFFFDF8);
        var fingers = Shape.Join(0.12f,
            Ball(At(0, -1.3f, 0), At(0.5f, 0.48f, 0.3f), glove),
            Rope(glove, new(-0.24f, -1.1f, 0, 0.2f), new(-0.2f, -0.6f, 0.02f, 0.185f), new(-0.14f, -0.18f, 0, 0.175f)),
            Rope(glove, new(-0.42f, -1.35f, 0.08f, 0.19f), new(-0.68f, -1.08f, 0.2f, 0.17f), new(-0.64f, -0.86f, 0.28f, 0.16f)));
        var curled = Enumerable.Range(0, 3).Select(i => Rope(glove, new(0.05f + 0.2f * i, -0.98f - 0.06f * i, 0.05f, 0.17f), new(0.06f + 0.21f * i, -0.84f - 0.08f * i, 0.26f, 0.165f), new(0.04f + 0.19f * i, -1.08f - 0.06f * i, 0.36f, 0.15f)));
        return new Model(new Part("Hand",
            new Lump(Shape.Join(0.035f, [fingers, .. curled]), 0.05f),
            new Lump(Ring(At(0, -1.78f, 0), 0.3f, 0.13f, Coral), 0.05f)) { Gloss = 0.35f }) { OcclusionReach = 0.6f };
    });

    /// <summary>Hangs on a wall with its back at z = 0. "Rocker" turns about x, 9 degrees either way.</summary>
    public static readonly ModelRecipe LightSwitch = new("props/light-switch", () => new Model(
        new Part("Plate", new Lump(Block(At(0, 0, 0.08f), At(0.62f, 0.85f, 0.1f), 0.09f, White).Cut(0.05f, Block(At(0, 0, 0.2f), At(0.36f, 0.56f, 0.12f), 0.08f, Colour(0xE9DDD6))), 0.05f)) { Gloss = 0.4f },
        new Part("Rocker", new Lump(Block(At(0, 0, 0.17f), At(0.31f, 0.5f, 0.1f), 0.09f, Lemon), 0.045f), new Lump(Ball(At(0, 0.28f, 0.27f), At(0.08f, 0.08f, 0.03f), White), 0.02f)) { Gloss = 0.6f, Pivot = At(0, 0, 0.12f) }) { OcclusionReach = 0.5f });

    /// <summary>A bowl that a food of 2.5 units fits in.</summary>
    public static readonly ModelRecipe Bowl = new("props/bowl", () => new Model(new Part("Bowl",
        new Lump(Ball(At(0, 1.15f, 0), At(1.75f, 1.15f, 1.75f), Coral).Within(0.08f, Block(At(0, 0.5f, 0), At(3, 0.5f, 3), 0.05f, Coral)).Cut(0.1f, Ball(At(0, 1.3f, 0), At(1.55f, 1.05f, 1.55f), White)), 0.09f),
        new Lump(Ring(At(0, 1.0f, 0), 1.64f, 0.15f, White), 0.08f)) { Gloss = 0.7f }));

    /// <summary>For the sleeping pet; its brim lies around the origin.</summary>
    public static readonly ModelRecipe Nightcap = new("props/nightcap", () =>
    {
        var cloth = Colour(0x8C7BE8);
        return new Model(new Part("Nightcap",
            new Lump(Rope(cloth, new(0, 0.1f, 0, 0.9f), new(0.15f, 0.75f, 0, 0.62f), new(0.75f, 1.25f, 0.1f, 0.36f), new(1.4f, 0.95f, 0.2f, 0.18f)).Within(0.05f, Block(At(0, 2, 0), At(3, 2, 3), 0.05f, cloth)), 0.08f),
            new Lump(Ring(At(0, 0.06f, 0), 0.88f, 0.21f, White), 0.08f),
            new Lump(Ball(At(1.52f, 0.72f, 0.22f), 0.3f, White), 0.06f),
            new Lump(Effects.StarShape(Lemon).Scale(0.45f).Turn(x: -18).Move(0.1f, 0.62f, 0.72f), 0.035f)) { Gloss = 0.05f });
    });
}
