using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Plank;

/// <summary>Props on the roofs in the plank game.</summary>
public static class RoofThings
{
    /// <summary>
    /// The plank. "Wood" is one unit long, from the origin along -z, so that its z scale is the plank's length. "Tip" is the painted end: the game doesn't stretch it
    /// but moves it from the origin to the end of the wood.
    /// </summary>
    public static readonly ModelRecipe Board = new("plank/board", () => new Model(
        new Part("Wood", new Lump(Block(At(0, 0.32f, -0.5f), At(1.15f, 0.2f, 0.5f), 0.05f, Colour(0xE9A566)), At(0.1f, 0.08f, 0.25f))) { Gloss = 0.3f },
        new Part("Tip",
            new Lump(Block(At(0, 0.32f, 0.5f), At(1.2f, 0.235f, 0.5f), 0.14f, Red), 0.09f),
            new Lump(Block(At(0, 0.32f, 1.15f), At(1.18f, 0.225f, 0.18f), 0.1f, White), At(0.12f, 0.07f, 0.07f))) { Gloss = 0.3f }) { OcclusionReach = 0.2f });

    public static readonly ModelRecipe Tree = new("plank/tree", () => new Model(new Part("Tree",
        new Lump(Capsule(At(0, 0.15f, 0), At(0, 0.7f, 0), 0.45f, 0.58f, Terracotta).Within(0.06f, Block(At(0, 0.45f, 0), At(1, 0.45f, 1), 0.05f, Terracotta)), 0.09f),
        new Lump(Capsule(At(0, 0.8f, 0), At(0, 1.5f, 0), 0.12f, Wood), 0.06f),
        new Lump(Shape.Join(0.15f, Ball(At(0, 2.2f, 0), 0.85f, DeepLeaf), Ball(At(0.1f, 3.0f, 0), 0.6f, Leaf)), 0.13f)) { Gloss = 0.2f }) { OcclusionReach = 0.6f });

    /// <summary>The flag that is raised when a friend is found. Its pole stands on y = 0.</summary>
    public static readonly ModelRecipe Flag = new("plank/flag", () => new Model(new Part("Flag",
        new Lump(Capsule(At(0, 0, 0), At(0, 3.4f, 0), 0.1f, White), 0.08f),
        new Lump(Ball(At(0, 3.5f, 0), 0.2f, Honey), 0.07f),
        new Lump(Block(default, At(1.15f, 0.75f, 0.07f), 0.06f, Coral).Bend(Box.Around(default, At(1.2f, 0.8f, 0.3f)), point => point - At(0, 0, 0.16f * MathF.Sin(3 * point.X))).Move(1.2f, 2.5f, 0), 0.09f)) { Gloss = 0.3f }) { OcclusionReach = 0.4f });
}
