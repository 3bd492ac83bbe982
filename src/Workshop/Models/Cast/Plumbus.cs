using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Cast.Friend;

namespace Workshop.Models.Cast;

/// <summary>The jellyfish friend: a one-eyed bell with curled tentacles instead of feet.</summary>
public static class Plumbus
{
    private static readonly Vector4 Jelly = Colour(0xE0479E), Light = Colour(0xFF9ACB);

    public static readonly ModelRecipe Recipe = Friend.Recipe("Plumbus", () =>
    {
        var bell = Shape.Join(0.3f, Ball(At(0, 1.5f, 0), At(0.84f, 0.86f, 0.78f), Jelly), Ball(At(0, 1.02f, 0), At(0.94f, 0.36f, 0.86f), Jelly));
        var skin = bell.Blushing(0.56f, 1.16f, 0.14f, Colour(0xFF9CC0))
            .Spotted((At(0.5f, 2.12f, 0.35f), 0.2f, Light), (At(-0.34f, 2.2f, 0.3f), 0.17f, Light), (At(0.08f, 2.34f, 0.15f), 0.13f, Light), (At(-0.7f, 1.85f, 0.3f), 0.15f, Light));
        return
        [
            Body(0.75f, new Lump(skin, 0.062f)) with { Pivot = At(0, 0.7f, 0) },
            .. Eyes.On(bell, 0, 1.6f, 0.4f),
            Mouth.On(bell, 1.12f, 0.27f, 0.2f),
            Tentacles("LeftTentacles", 0.45f, 0), Tentacles("RightTentacles", -0.45f, 3),
        ];
    });

    /// <summary>Three of the six tentacles, as one part.</summary>
    private static Part Tentacles(string name, float x, int first) =>
        new(name, 0.06f, Shape.Join(0.1f, Tentacle(first), Tentacle(first + 1), Tentacle(first + 2))) { Gloss = 0.75f, Pivot = At(x, 0.8f, 0) };

    private static Shape Tentacle(int number)
    {
        var (x, z) = MathF.SinCos((number + 0.5f) * MathF.Tau / 6);
        return Rope(Jelly, new(0.45f * x, 0.95f, 0.42f * z, 0.24f), new(0.62f * x, 0.4f, 0.58f * z, 0.2f), new(0.95f * x, 0.17f, 0.88f * z, 0.16f), new(1.2f * x, 0.36f, 1.1f * z, 0.11f))
            .Paint((point, colour) => Vector4.Lerp(colour, Light, Ramp(0.85f, 1.2f, new Vector2(point.X, point.Z).Length())));
    }
}
