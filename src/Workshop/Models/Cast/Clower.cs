using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Cast.Friend;

namespace Workshop.Models.Cast;

/// <summary>The flower friend: white petals with pink tips around a yellow face.</summary>
public static class Clower
{
    private const float Middle = 1.55f;
    private static readonly Vector4 Green = Colour(0x5DBB4E), Yellow = Colour(0xFFBE2E), Pink = Colour(0xFF86B8);

    public static readonly ModelRecipe Recipe = Friend.Recipe("Clower", () =>
    {
        var face = Ball(At(0, Middle, 0.08f), At(0.6f, 0.58f, 0.36f), Yellow).Blushing(0.4f, 1.44f, 0.11f, Colour(0xFF8A62));
        var stem = Capsule(At(0, 0.3f, 0), At(0, 1.2f, -0.05f), 0.3f, 0.2f, Green);
        var leaf = Slab(At(0.42f, 0, 0), 0.44f, 0.2f, 0.06f, Colour(0x7FD36A)).Turn(x: 70).Turn(z: 24).Move(0.16f, 0.52f, 0.08f);
        return
        [
            Body(0.3f, new Lump(face, 0.05f), new Lump(stem, 0.06f)),
            Top(At(0, Middle, -0.03f), 0.3f, [.. Enumerable.Range(0, 8).Select(i => new Lump(Petal(i), 0.06f))]),
            .. Eyes.On(face, 0.22f, 1.68f, 0.18f),
            Mouth.On(face, 1.45f, 0.22f, 0.18f),
            .. Arms(leaf, At(0.16f, 0.52f, 0.08f), cell: 0.045f),
            .. Feet(0.24f, 0.16f, At(0.22f, 0.16f, 0.32f), Colour(0x45A049)),
        ];
    });

    /// <summary>One petal. Even-numbered petals sit slightly behind their neighbours.</summary>
    private static Shape Petal(int number) => Ball(At(0, 0.74f, 0), At(0.29f, 0.42f, 0.13f), Palette.White)
        .Paint((point, colour) => Vector4.Lerp(colour, Pink, Ramp(0.6f, 1.15f, point.Y)))
        .Turn(z: number * 45 + 22.5f).Move(0, Middle, number % 2 * 0.05f - 0.06f);
}
