using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Cast;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>The dance game's card: five friends on a dance floor.</summary>
internal static class DanceCard
{
    private static readonly ModelRecipe Hall = new("hall", () => new Model(
        new Part("Wall", new Lump(Block(At(0, 5, -5.2f), At(16, 7, 0.2f), 0.05f, Colour(0xB768F2)).Paint((point, _) =>
            Vector4.Lerp(Colour(0xC76BFA), Colour(0x5A37BE), Ramp(1, 9, MathF.Abs(point.X)))), 0.5f)) { Gloss = 0.1f },
        new Part("Floor", [.. Tiles()]) { Gloss = 0.5f }));

    public static readonly GameCard Card = new("musicanddance", new Diorama(0, 0,
        new Figure(Hall) { IsGround = true },
        new Figure(Models.Dance.Hall.Speaker) { Place = At(-5.2f, 0, -3.6f), Turn = At(0, 14, 0) },
        new Figure(Models.Dance.Hall.Speaker) { Place = At(5.5f, 0, -3.6f), Turn = At(0, -14, 0) },
        new Figure(Cucumber.Recipe) { Place = At(-2.1f, 0, -1.9f), Scale = 1.35f, Turn = At(0, 8, 0), Joints = Arms(60, 20) },
        new Figure(Clower.Recipe) { Place = At(2.5f, 0, -1.9f), Scale = 1.3f, Turn = At(0, -8, 0), Joints = Arms(30, 50) },
        new Figure(Cube.Recipe) { Place = At(-2.75f, 0, 0.7f), Scale = 0.95f, Turn = At(0, 14, -5), Joints = Arms(40, 40) },
        new Figure(Dino.Recipe) { Place = At(2.85f, 0, 0.6f), Scale = 0.95f, Turn = At(0, -16, 6), Joints = Arms(50, 10) },
        new Figure(Peppy.Recipe) { Place = At(0.1f, 0, 0.6f), Scale = 1.22f, Turn = At(0, 0, 5), Joints = Arms(20, 90) })
    {
        Middle = At(0, 2.05f, 0), Span = 5.1f, Above = 13, Sky = (0x8A52DC, 0xC76BFA),
    });

    /// <summary>Joint rotations that raise the arms by the given degrees. The left arm is on the viewer's right.</summary>
    public static IReadOnlyDictionary<string, Vector3> Arms(float left, float right) =>
        new Dictionary<string, Vector3> { ["LeftArm"] = At(0, 0, left), ["RightArm"] = At(0, 0, -right) };

    private static IEnumerable<Lump> Tiles()
    {
        Vector4[] colours = [Colour(0xFF8FC6), Colour(0x7FDDF8), Colour(0xFFDC6B), Colour(0xB79BFF)];
        for (var x = -6; x <= 6; x++)
        {
            for (var z = -3; z <= 2; z++)
                yield return new Lump(Block(At(x * 1.6f, -0.2f, z * 1.6f), At(0.78f, 0.2f, 0.78f), 0.1f, colours[((x * 3 + z * 2) % 4 + 4) % 4]), 0.16f);
        }
    }
}
