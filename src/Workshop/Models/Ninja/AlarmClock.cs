using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Props;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Ninja;

/// <summary>The alarm clock that slows time in the slicing game. Objects with a face are never cut in half, so when hit it bursts into its components.</summary>
public static class AlarmClock
{
    private static readonly Vector4 Gold = Colour(0xFFC02B), Dark = Colour(0xD98A12);

    public static readonly ModelRecipe Whole = Stuff.Recipe("clock", () =>
    [
        new Part("Clock",
            new Lump(Disc(default, 0.98f, 0.32f, 0.14f, Gold).Turn(x: 90), 0.07f),
            new Lump(Disc(default, 0.78f, 0.07f, 0.05f, White).Turn(x: 90).Move(0, 0, 0.3f), 0.06f),
            new Lump(Bell.Mirror(), 0.055f),
            new Lump(Capsule(At(0.55f, -0.75f, 0), At(0.78f, -1.08f, 0), 0.13f, Dark).Mirror(), 0.05f),
            new Lump(Ball(At(0, 1.18f, 0), 0.14f, Dark), 0.04f),
            new Lump(Ball(At(0.28f, 0.16f, 0.36f), At(0.11f, 0.15f, 0.07f), Ink).Mirror(), 0.025f),
            new Lump(Ball(At(0.31f, 0.22f, 0.43f), 0.038f, White).Join(0.001f, Ball(At(-0.25f, 0.22f, 0.43f), 0.038f, White)), 0.016f),
            new Lump(Rope(0.05f, Ink, At(-0.24f, -0.16f, 0.38f), At(0, -0.32f, 0.38f), At(0.24f, -0.16f, 0.38f)), 0.03f),
            new Lump(Ball(At(0.5f, -0.12f, 0.36f), At(0.11f, 0.08f, 0.04f), Colour(0xFF8FA0)).Mirror(), 0.028f)) { Gloss = 0.9f },
    ]);

    public static readonly ModelRecipe Cut = Stuff.Recipe("clock-cut", () =>
    [
        Piece(1, At(0.55f, 0.98f, 0), Bell),
        Piece(2, At(-0.55f, 0.98f, 0), Bell.Flip()),
        Piece(3, default, Ring(default, 0.85f, 0.15f, Gold).Turn(x: 90)),
        Piece(4, At(-0.3f, 0.1f, 0), Cog(0.34f, 8, Blue).Move(-0.3f, 0.1f, 0)),
        Piece(5, At(0.3f, -0.2f, 0), Cog(0.26f, 7, Coral).Move(0.3f, -0.2f, 0)),
        .. Enumerable.Range(0, 5).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            return Piece(6 + i, At(sin, cos, 0) * 0.5f, Effects.StarShape(Lemon).Scale(0.4f).Move(sin * 0.5f, cos * 0.5f, 0));
        }),
        Stuff.Splash(Colour(0xFFE06A)),
    ]);

    private static Shape Bell => Ball(At(0.55f, 0.98f, 0), At(0.4f, 0.3f, 0.34f), Gold).Turn(z: -6);

    private static Part Piece(int number, Vector3 middle, Shape shape) => new($"Piece{number}", 0.05f, shape) { Gloss = 0.9f, Pivot = middle, IsRoaming = true };

    private static Shape Cog(float radius, int teeth, Vector4 colour)
    {
        var tooth = Block(At(0, 0, radius), At(0.07f, 0.09f, 0.1f), 0.04f, colour);
        return Shape.Join(0.02f, [Disc(default, radius, 0.09f, 0.05f, colour), .. Enumerable.Range(0, teeth).Select(i => tooth.Turn(y: 360f * i / teeth))])
            .Cut(0.03f, Disc(default, radius * 0.35f, 0.3f, 0.02f, colour)).Turn(x: 90);
    }
}
