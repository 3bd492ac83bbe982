using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Stairs;

/// <summary>Objects on the stairs: a star to collect, and obstacles. Obstacles are about one unit wide and stand on y = 0.</summary>
public static class StairThings
{
    /// <summary>A collectible star with a smiling face.</summary>
    public static readonly ModelRecipe Star = new("stairs/star", () =>
    {
        var gold = Colour(0xFFC21F);
        var star = Shape.Join(0.16f, [.. Enumerable.Range(0, 5).Select(ray => Capsule(default, At(0, 0.4f, 0), 0.25f, 0.12f, gold).Turn(z: ray * 72))]);
        return new Model(new Part("Star",
            new Lump(star, 0.045f),
            new Lump(Ball(At(0.115f, 0.05f, 0.3f), At(0.042f, 0.068f, 0.04f), Ink).Mirror(), 0.018f),
            new Lump(Rope(0.022f, Ink, At(-0.07f, -0.07f, 0.315f), At(0, -0.115f, 0.315f), At(0.07f, -0.07f, 0.315f)), 0.012f)) { Gloss = 0.9f, Glow = 0.12f }) { OcclusionReach = 0.4f };
    });

    public static readonly ModelRecipe Can = Trash("can", 0.75f, () =>
    {
        var tin = Colour(0xC9D6E2);
        var ribbed = Disc(At(0, 0.45f, 0), 0.36f, 0.44f, 0.06f, tin).Emboss(0.02f, point => MathF.Cos(point.Y * 42));
        return
        [
            new(ribbed.Cut(0.03f, Disc(At(0, 0.95f, 0), 0.29f, 0.3f, 0.04f, Colour(0x6F7F95))), 0.035f),
            new(Disc(At(0, 0.43f, 0), 0.385f, 0.23f, 0.04f, Colour(0x35B58A)), 0.05f),
            new(Ball(At(0, 0.43f, 0.37f), At(0.15f, 0.15f, 0.05f), Cream), 0.03f),
            new(Disc(default, 0.33f, 0.03f, 0.028f, tin).Turn(x: 72).Move(0, 1.18f, -0.3f), 0.03f),
        ];
    });

    public static readonly ModelRecipe Core = Trash("core", 0.4f, () =>
    {
        var (bottom, middle, top) = (Ball(At(0, 0.18f, 0), At(0.36f, 0.17f, 0.36f), Red), Capsule(At(0, 0.2f, 0), At(0, 0.8f, 0), 0.17f, Colour(0xFFF0C4)), Ball(At(0, 0.84f, 0), At(0.42f, 0.17f, 0.42f), Red));
        return
        [
            new(Shape.Join(0.22f, bottom, middle, top), 0.045f),
            new(Rope(0.045f, Chocolate, At(0, 0.95f, 0), At(0.02f, 1.1f, 0), At(0.1f, 1.24f, 0)), 0.025f),
            new(Slab(default, 0.2f, 0.1f, 0.03f, Leaf).Turn(z: 24).Move(0.26f, 1.18f, 0), 0.025f),
            new(Ball(At(0.07f, 0.5f, 0.16f), At(0.035f, 0.06f, 0.03f), Chocolate).Mirror(), 0.018f),
        ];
    });

    public static readonly ModelRecipe Bone = Trash("bone", 0.35f, () =>
    {
        var bone = Colour(0x7F9CCB); // not white, because it stands on white icing
        var ribs = Enumerable.Range(0, 3).Select(i => Rope(0.05f, bone, At(-0.34f + 0.07f * i, 0.56f + i * 0.19f, 0.06f), At(0, 0.48f + i * 0.19f, 0), At(0.34f - 0.07f * i, 0.56f + i * 0.19f, 0.06f)));
        var tail = Capsule(At(0, 1.05f, 0), At(0.22f, 1.3f, 0), 0.07f, 0.1f, bone).Mirror();
        return
        [
            new(Shape.Join(0.05f, [Capsule(At(0, 0.2f, 0), At(0, 1.05f, 0), 0.07f, bone), .. ribs, tail]), 0.035f),
            new(Ball(At(0, 0.2f, 0.02f), At(0.34f, 0.25f, 0.16f), bone), 0.045f),
            new(Ball(At(0.13f, 0.22f, 0.16f), At(0.05f, 0.06f, 0.03f), Ink).Mirror(), 0.02f),
        ];
    });

    public static readonly ModelRecipe Boot = Trash("boot", 0.5f, () =>
    {
        var (leather, sole) = (Colour(0x4C9C8A), Colour(0x6E4632));
        var boot = Shape.Join(0.18f, Capsule(At(0.1f, 0.3f, -0.12f), At(0.12f, 0.95f, -0.14f), 0.24f, 0.28f, leather), Ball(At(-0.2f, 0.27f, 0.1f), At(0.32f, 0.22f, 0.26f), leather));
        var hollow = Capsule(At(0.12f, 0.8f, -0.14f), At(0.12f, 1.3f, -0.14f), 0.19f, 0.24f, sole);
        return
        [
            new(boot.Within(0.04f, Block(At(0, 0.55f, 0), At(2, 0.45f, 2), 0.03f, leather)).Cut(0.05f, hollow), 0.045f),
            new(Slab(At(-0.05f, 0.07f, 0.02f), 0.52f, 0.32f, 0.07f, sole), 0.045f),
            new(Ring(At(0.12f, 1.0f, -0.14f), 0.27f, 0.07f, Honey), 0.035f),
        ];
    });

    /// <summary>Crystal obstacles, an alternative to the pieces of rubbish above. They are white so that the game can tint them to match the stairs.</summary>
    public static readonly ModelRecipe Peak = Trash("peak", 0.9f, () => [new(Spike(0, 1.25f, 0.42f), 0.05f), new(Spike(28, 0.7f, 0.24f), 0.04f)]);

    public static readonly ModelRecipe Peaks = Trash("peaks", 0.9f, () => [.. new[] { -34, 0, 34 }.Select(lean => new Lump(Spike(lean, 0.95f, 0.27f), 0.04f))]);

    private static Shape Spike(float lean, float height, float width) => Capsule(At(0, 0.15f, 0), At(0, height, 0), width, 0.05f, Colour(0xFFFFFF)).Turn(z: lean);

    private static ModelRecipe Trash(string name, float gloss, Func<IReadOnlyList<Lump>> lumps) =>
        new($"stairs/{name}", () => new Model(new Part("Trash", lumps()) { Gloss = gloss }) { OcclusionReach = 0.4f });
}
