using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Ninja;

/// <summary>
/// The backdrop of the slicing game: a hall with a round window at sunset. 1 unit is 100 UI units, the origin is the screen's centre, and the wall's front is at
/// z = 0.
/// </summary>
public static class Dojo
{
    private const float WindowHeight = 1.05f, WindowRadius = 2.82f;

    private static readonly Vector4 Beam = Colour(0x3F2F86);

    public static readonly ModelRecipe Hall = new("ninja/hall", () =>
    {
        // the part "Rim" hides the coarsely meshed edge of this hole in the wall
        var hole = Capsule(At(0, WindowHeight, -3), At(0, WindowHeight, 3), WindowRadius, Colour(0x6E5FD0));
        var wall = Block(At(0, 0.5f, -0.3f), At(4.6f, 7.5f, 0.3f), 0.05f, White).Paint((point, _) => Vector4.Lerp(Colour(0x8A74E0), Colour(0x6E5FD0), Ramp(-4, 4, point.Y)));
        var sky = Block(At(0, 1, -2.2f), At(4.5f, 4.5f, 0.2f), 0.05f, White).Paint((point, _) => Vector4.Lerp(Colour(0xFFD071), Colour(0xFF7E78), Ramp(-0.5f, 3.6f, point.Y)));
        return new Model(
            new Part("Wall", new Lump(wall.Cut(0.08f, hole), At(0.25f, 0.25f, 0.2f))) { Gloss = 0.05f },
            new Part("Rim", new Lump(Ring(default, WindowRadius, 0.2f, Colour(0xFF8F6B)).Turn(x: 90).Move(0, WindowHeight, 0.05f), 0.09f)) { Gloss = 0.5f },
            new Part("Beams",
                new Lump(Block(At(3.35f, 0, 0.12f), At(0.2f, 7.5f, 0.22f), 0.1f, Beam).Mirror(), At(0.08f, 0.5f, 0.08f)),
                new Lump(Block(At(0, 5.85f, 0.2f), At(4.6f, 0.2f, 0.28f), 0.12f, Beam), At(0.4f, 0.08f, 0.08f)),
                new Lump(Block(At(0, -2.6f, 0.14f), At(4.6f, 0.16f, 0.22f), 0.1f, Beam), At(0.4f, 0.07f, 0.07f))) { Gloss = 0.3f },
            new Part("Sky", new Lump(sky, At(0.4f, 0.3f, 0.2f))) { Gloss = 0, Glow = 0.92f },
            new Part("Sun", new Lump(Disc(default, 1.7f, 0.12f, 0.1f, Colour(0xFFF0B0)).Turn(x: 90).Move(0, 1.5f, -1.7f), At(0.1f, 0.1f, 0.08f))) { Gloss = 0, Glow = 0.92f, Pivot = At(0, 1.5f, -1.7f) },
            new Part("Hills",
                new Lump(Ball(At(-1.7f, -1.9f, -1.2f), At(2.6f, 1.9f, 0.3f), Colour(0xC96AA8)), At(0.14f, 0.14f, 0.1f)),
                new Lump(Ball(At(1.9f, -2.1f, -0.9f), At(2.5f, 1.9f, 0.3f), Colour(0x9C55B0)), At(0.14f, 0.14f, 0.1f))) { Gloss = 0, Glow = 0.92f },
            new Part("Floor", [.. Enumerable.Range(-3, 7).Select(i =>
                new Lump(Block(At(i * 1.45f, -5.78f, 8), At(0.72f, 0.12f, 9), 0.06f, i % 2 == 0 ? Colour(0xE89A54) : Colour(0xDD8C48)), At(0.18f, 0.08f, 1.2f)))]) { Gloss = 0.2f })
        { OcclusionReach = 0.8f };
    });

    /// <summary>A paper lantern, centred on the origin, with a long string above it.</summary>
    public static readonly ModelRecipe Lantern = new("ninja/lantern", () =>
    {
        var paper = Ball(default, At(0.56f, 0.66f, 0.56f), Colour(0xFF8A5C)).Emboss(0.035f, point => MathF.Cos(point.Y * 15))
            .Paint((point, own) => Vector4.Lerp(Colour(0xFFE08A), own, Ramp(0, 0.6f, Math.Abs(point.Y + 0.1f))));
        Lump[] wood =
        [
            new(Disc(At(0, 0.64f, 0), 0.27f, 0.07f, 0.05f, Beam), 0.05f), new(Disc(At(0, -0.64f, 0), 0.27f, 0.07f, 0.05f, Beam), 0.05f),
            new(Capsule(default, At(0, 5, 0), 0.03f, Beam), At(0.03f, 0.4f, 0.03f)), new(Capsule(At(0, -0.7f, 0), At(0, -1.1f, 0), 0.06f, 0.1f, Lemon), 0.04f),
        ];
        return new Model(new Part("Paper", 0.07f, paper) { Gloss = 0.1f, Glow = 0.75f }, new Part("Wood", wood));
    });
}
