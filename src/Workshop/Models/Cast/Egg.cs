using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Cast.Friend;
using static Workshop.Models.Palette;

namespace Workshop.Models.Cast;

/// <summary>The egg friend: half hatched, with the upper shell as its hat.</summary>
public static class Egg
{
    private static readonly Vector4 Shell = Colour(0xFFF6E6), Yolk = Colour(0xFFC73A);

    public static readonly ModelRecipe Recipe = Friend.Recipe("Egg", () =>
    {
        var shell = Shape.Join(0.6f, Ball(At(0, 1.02f, 0), At(0.95f, 0.88f, 0.88f), Shell), Ball(At(0, 1.6f, 0), At(0.66f, 0.72f, 0.62f), Shell)).Blushing(0.62f, 0.94f, 0.15f)
            .Spotted((At(0.2f, 2.1f, 0.45f), 0.16f, Mint), (At(-0.35f, 1.92f, 0.4f), 0.13f, Rose), (At(0.8f, 0.62f, 0.5f), 0.18f, Mint), (At(-0.82f, 0.72f, 0.4f), 0.16f, Sky),
                (At(-0.4f, 0.35f, 0.72f), 0.14f, Rose), (At(0.9f, 1.25f, -0.1f), 0.15f, Rose), (At(-0.8f, 1.3f, -0.2f), 0.15f, Honey));
        var lower = shell.Within(0.07f, Jagged(1.66f, -1));
        var upper = shell.Within(0.07f, Jagged(1.7f, 1)).Move(0, -1.7f, 0).Turn(z: -13).Move(0.04f, 1.9f, 0);
        return
        [
            Body(0.55f, new Lump(lower, 0.05f), new Lump(Ball(At(0, 1.55f, 0), At(0.72f, 0.62f, 0.66f), Yolk), 0.08f)),
            Hat(At(0, 1.8f, 0), 0.55f, new Lump(upper, 0.042f)),
            .. Eyes.On(shell, 0.32f, 1.26f, 0.25f),
            Mouth.On(shell, 0.92f, 0.25f, 0.2f),
            .. Feet(0.34f, 0.2f, At(0.28f, 0.18f, 0.36f), Palette.Orange),
        ];
    });

    /// <summary>Everything below (side -1) or above (side 1) a zigzag crack.</summary>
    private static Shape Jagged(float height, int side) => new(new Box(At(-3, -1, -3), At(3, 4, 3)), point =>
    {
        var turn = MathF.Atan2(point.X, point.Z) / MathF.Tau * 9 + 0.25f;
        var edge = height + 0.2f * (MathF.Abs(turn - MathF.Floor(turn) - 0.5f) * 2 - 0.5f);
        return new Sample(side * (edge - point.Y) * 0.7f, Shell);
    });
}
