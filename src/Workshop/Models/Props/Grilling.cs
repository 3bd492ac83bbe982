using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>Props for melting a food out of its jelly.</summary>
public static class Grilling
{
    /// <summary>A wand with a sun on it. The sun is centred on the origin and the handle points down; "Face" stays upright while the rest rotates.</summary>
    public static readonly ModelRecipe Sun = new("props/sun-wand", () => new Model(
        new Part("Sun",
            new Lump(Ball(default, 0.8f, Colour(0xFFC933)).Paint((p, own) => System.Numerics.Vector4.Lerp(own, Colour(0xFFE66B), Ramp(-0.6f, 0.8f, p.Y))), 0.06f),
            new Lump(Shape.Join(0.05f, [.. Enumerable.Range(0, 10).Select(i => Capsule(At(0, 0.86f, 0), At(0, i % 2 == 0 ? 1.18f : 1.08f, 0), 0.21f, 0.12f, Colour(0xFF9A2E)).Turn(z: i * 36))]), 0.05f)) { Gloss = 0.6f, Glow = 0.35f },
        new Part("Face",
            new Lump(Arc(0.27f, 0.12f, 0.1f).Mirror(), 0.02f), new Lump(Arc(0, -0.12f, -0.13f), 0.02f),
            new Lump(Ball(At(0.46f, -0.08f, 0.64f), At(0.13f, 0.09f, 0.06f), Coral).Mirror(), 0.025f)) { Gloss = 0.4f },
        new Part("Handle",
            new Lump(Capsule(At(0, -1.1f, 0), At(0, -2.7f, 0), 0.17f, 0.25f, Coral), 0.06f),
            new Lump(Ring(At(0, -1.35f, 0), 0.2f, 0.09f, White), 0.04f), new Lump(Ring(At(0, -2.0f, 0), 0.22f, 0.07f, White), 0.035f),
            new Lump(Ball(At(0, -2.85f, 0), 0.34f, Honey), 0.05f)) { Gloss = 0.6f }) { OcclusionReach = 0.6f });

    /// <summary>A dish, wide and shallow so that it doesn't hide its contents.</summary>
    public static readonly ModelRecipe Dish = new("props/dish", () => new Model(new Part("Dish",
        new Lump(Ball(At(0, 1.35f, 0), At(2.9f, 1.4f, 2.9f), White).Within(0.1f, Block(At(0, 0.4f, 0), At(4, 0.4f, 4), 0.05f, White)).Cut(0.08f, Ball(At(0, 1.5f, 0), At(2.75f, 1.3f, 2.75f), White)), 0.1f),
        new Lump(Ring(At(0, 0.8f, 0), 2.62f, 0.17f, Honey), 0.08f)) { Gloss = 0.8f }));

    /// <summary>An arc on the sun's front: an eye or the mouth.</summary>
    private static Shape Arc(float x, float y, float up) => Rope(0.036f, Ink, [.. Enumerable.Range(-2, 5)
        .Select(i => At(x + i * 0.06f, y + up * (1 - i * i / 4f), 0))
        .Select(p => p with { Z = MathF.Sqrt(0.81f * 0.81f - p.X * p.X - p.Y * p.Y) })]);
}
