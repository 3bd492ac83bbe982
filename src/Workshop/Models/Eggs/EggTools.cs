using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Eggs;

/// <summary>The props used to open an egg.</summary>
public static class EggTools
{
    /// <summary>The egg stand. Its cushion supports the egg's lower end at y = 2.</summary>
    public static readonly ModelRecipe Stand = new("eggs/stand", () => new Model(
        new Part("Stand",
            new Lump(Disc(At(0, 0.25f, 0), 1.75f, 0.25f, 0.2f, White), 0.1f),
            new Lump(Capsule(At(0, 0.5f, 0), At(0, 1.5f, 0), 0.85f, 0.62f, Colour(0xFFF3E2)).Join(0.3f, Disc(At(0, 1.55f, 0), 1.9f, 0.16f, 0.14f, White)), 0.09f),
            new Lump(Ring(At(0, 1.62f, 0), 2.05f, 0.2f, Honey), 0.08f), new Lump(Ring(At(0, 0.42f, 0), 1.62f, 0.13f, Honey), 0.07f)) { Gloss = 0.6f },
        new Part("Cushion", 0.085f, Ring(At(0, 2, 0), 1.28f, 0.46f, Coral).Emboss(0.06f, p => MathF.Cos(14 * MathF.Atan2(p.X, p.Z)))) { Gloss = 0.1f }) { OcclusionReach = 1.4f });

    /// <summary>The hammer. The end of its grip is at the origin; its head is 3.3 units above and strikes towards +z.</summary>
    public static readonly ModelRecipe Hammer = new("eggs/hammer", () => new Model(
        new Part("Handle",
            new Lump(Capsule(At(0, 0, 0), At(0, 3.2f, 0), 0.24f, 0.2f, Wood), At(0.07f, 0.2f, 0.07f)),
            new Lump(Capsule(At(0, 0, 0), At(0, 0.8f, 0), 0.31f, 0.29f, Coral), 0.08f)) { Gloss = 0.5f },
        new Part("Head", Barrel(0, 0.72f, 1.15f, Honey), Barrel(1, 0.8f, 0.2f, White), Barrel(-1, 0.8f, 0.2f, White)) { Gloss = 0.7f }) { OcclusionReach = 0.8f });

    /// <summary>A push button. Its "Cap" part moves down 0.2 units when pressed.</summary>
    public static readonly ModelRecipe Button = new("eggs/button", () => new Model(
        new Part("Base", new Lump(Disc(At(0, 0.2f, 0), 1.2f, 0.2f, 0.16f, White), 0.08f), new Lump(Ring(At(0, 0.38f, 0), 0.98f, 0.12f, Honey), 0.06f)) { Gloss = 0.6f },
        new Part("Cap", 0.07f, Disc(At(0, 0.55f, 0), 0.9f, 0.3f, 0.26f, Leaf)) { Gloss = 0.7f, IsRoaming = true }) { OcclusionReach = 0.6f });

    private static Lump Barrel(float z, float radius, float halfLength, Vector4 colour) => new(Disc(default, radius, halfLength, 0.18f, colour).Turn(x: 90).Move(0, 3.3f, z), 0.08f);
}
