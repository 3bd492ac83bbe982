using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Garden;

/// <summary>Pots stand on y = 0 and are 1.9 units high. A plant is put on the anchor "Earth".</summary>
public static class Pot
{
    private const float Earth = 1.78f;
    private const int Corners = 18;

    public static IReadOnlyList<ModelRecipe> Recipes { get; } =
    [
        Recipe("empty", Terracotta, Cream),
        Recipe("heart-berry", Colour(0x7FD0F5), White),
        Recipe("sunflower", Violet, Lemon),
        Recipe("pearl-tulip", Coral, Cream),
        Recipe("pumpkin", Honey, White),
    ];

    private static ModelRecipe Recipe(string plant, Vector4 clay, Vector4 band) => new($"garden/pot-{plant}", () =>
    {
        var body = Capsule(At(0, 0.1f, 0), At(0, 1.8f, 0), 0.86f, 1.12f, clay).Within(0.14f, Block(At(0, 0.9f, 0), At(3, 0.9f, 3), 0.05f, clay));
        // separate geometry, because a painted zigzag would have jagged edges
        var zigzag = Shape.Join(0.03f, [.. Enumerable.Range(0, Corners).Select(i => Capsule(Corner(i), Corner(i + 1), 0.075f, band))]);
        var rim = Ring(At(0, 1.72f, 0), 1.12f, 0.2f, Vector4.Lerp(clay, White, 0.25f));
        var soil = Ball(At(0, Earth - 0.12f, 0), At(1.05f, 0.26f, 1.05f), Colour(0x7A4A33)).Emboss(0.05f, p => MathF.Sin(9 * p.X + 2) * MathF.Sin(8 * p.Z));
        return new Model(
            new Part("Pot", new Lump(body, 0.1f), new Lump(zigzag, 0.06f), new Lump(rim, 0.09f)) { Gloss = 0.55f },
            new Part("Soil", 0.09f, soil) { Gloss = 0.1f })
        {
            OcclusionReach = 0.9f,
            Anchors = [("Earth", At(0, Earth, 0))],
        };
    });

    /// <summary>One corner of the zigzag band around the pot.</summary>
    private static Vector3 Corner(int number)
    {
        var (sin, cos) = MathF.SinCos((number + 0.5f) * MathF.Tau / Corners);
        var height = number % 2 == 0 ? 0.6f : 0.92f;
        var radius = 0.825f + 0.15f * height;
        return At(sin * radius, height, cos * radius);
    }
}
