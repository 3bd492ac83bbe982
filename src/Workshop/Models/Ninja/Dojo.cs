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

    private static readonly Vector3 SunPlace = At(0, 1.45f, -1.75f);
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
            new Part("Sun", Sun) { Gloss = 0.25f, Glow = 0.45f, Pivot = SunPlace },
            new Part("Clouds", new Lump(Puff.Move(-1.75f, 2.05f, -1.25f), 0.07f), new Lump(Puff.Scale(0.72f).Flip().Move(1.9f, 0.95f, -1.2f), 0.06f)) { Gloss = 0.05f, Glow = 0.4f },
            new Part("Hills",
                new Lump(Ball(At(0.2f, -2.1f, -1.6f), At(3.6f, 1.75f, 0.4f), Colour(0xFF9FA0)), 0.1f),
                new Lump(Ball(At(-1.9f, -2.0f, -1.1f), At(2.5f, 1.8f, 0.5f), Colour(0xDB78B4)), 0.1f),
                new Lump(Ball(At(1.8f, -2.35f, -0.7f), At(2.6f, 1.75f, 0.5f), Colour(0xA266C8)), 0.1f)) { Gloss = 0.1f, Glow = 0.35f },
            new Part("Trees",
                [.. Tree(-1.95f, -0.12f, -1.05f, 0.42f), .. Tree(-1.35f, -0.2f, -0.95f, 0.3f), .. Tree(1.05f, -0.62f, -0.6f, 0.34f), .. Tree(1.75f, -0.5f, -0.6f, 0.5f)]) { Gloss = 0.15f, Glow = 0.25f },
            new Part("Floor", [.. Enumerable.Range(-3, 7).Select(i =>
                new Lump(Block(At(i * 1.45f, -5.78f, 8), At(0.72f, 0.12f, 9), 0.06f, i % 2 == 0 ? Colour(0xE89A54) : Colour(0xDD8C48)), At(0.18f, 0.08f, 1.2f)))]) { Gloss = 0.2f })
        { OcclusionReach = 0.8f };
    });

    /// <summary>The setting sun, which is falling asleep. It is pale, so that thrown things stand out in front of it.</summary>
    private static Lump[] Sun
    {
        get
        {
            var (ray, line) = (Colour(0xFFC25E), Colour(0xE09A45));
            Lump[] lumps =
            [
                new(Ball(default, At(1.28f, 1.28f, 0.42f), Colour(0xFFE89A)), 0.07f),
                new(Shape.Join(0.04f, [.. Enumerable.Range(0, 12).Select(i => Capsule(At(0, 1.36f, 0), At(0, i % 2 == 0 ? 1.72f : 1.6f, 0), 0.2f, 0.12f, ray).Turn(z: i * 30))]), 0.06f),
                new(Lid(0.42f, -0.14f).Mirror(), 0.03f), new(Lid(0, -0.1f).Move(0, -0.28f, 0), 0.03f),
                new(Ball(At(0.74f, -0.14f, 0.3f), At(0.19f, 0.13f, 0.07f), Colour(0xFFB08A)).Mirror(), 0.035f),
            ];
            return [.. lumps.Select(lump => lump with { Shape = lump.Shape.Move(SunPlace.X, SunPlace.Y, SunPlace.Z) })];

            Shape Lid(float x, float depth) => Rope(0.045f, line, [.. Enumerable.Range(-2, 5).Select(i => At(x + i * 0.09f, 0.1f + depth * (1 - i * i / 4f), 0.4f))]);
        }
    }

    private static Shape Puff => Shape.Join(0.12f,
        Ball(At(0, 0.1f, 0), At(0.5f, 0.36f, 0.24f), Colour(0xFFE9DC)), Ball(At(-0.52f, -0.06f, 0), At(0.42f, 0.24f, 0.2f), Colour(0xFFE9DC)), Ball(At(0.5f, -0.06f, 0), At(0.46f, 0.25f, 0.2f), Colour(0xFFE9DC)));

    /// <summary>A round tree; x and y are the place of its trunk's foot.</summary>
    private static Lump[] Tree(float x, float y, float z, float size) =>
    [
        new(Capsule(At(x, y - 0.15f, z), At(x, y + size, z), 0.08f * size / 0.4f, Colour(0x7A4B8F)), 0.035f),
        new(Ball(At(x, y + 1.5f * size, z), At(0.72f, 0.85f, 0.5f) * size, Colour(0x7F8BE0)).Paint((p, own) => Vector4.Lerp(own, Colour(0xB7A6F5), Ramp(y + 1.1f * size, y + 2.3f * size, p.Y))), 0.05f),
    ];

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
