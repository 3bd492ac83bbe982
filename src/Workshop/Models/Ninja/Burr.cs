using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Ninja;

/// <summary>The slicing game's hazard, which the player must not cut, and its only dark object. When hit, it bursts into a cloud and flying thorns.</summary>
public static class Burr
{
    private const int Thorns = 34, Shot = 8;

    private static readonly Vector4 Skin = Colour(0x4B2F7C), Tip = Colour(0xFF4E45);

    public static readonly ModelRecipe Whole = Stuff.Recipe("burr", () =>
    [
        new Part("Burr",
            // no thorns in front of the face
            new Lump(Shape.Join(0.08f, [Ball(default, 0.72f, Skin), .. Enumerable.Range(0, Thorns).Select(Direction).Where(direction => direction.Z < 0.72f).Select(Thorn)]), 0.05f),
            new Lump(Ball(At(0.26f, 0.1f, 0.58f), At(0.2f, 0.2f, 0.16f), White).Mirror(), 0.04f),
            new Lump(Ball(At(0.22f, 0.08f, 0.72f), At(0.09f, 0.1f, 0.05f), Ink).Mirror(), 0.022f),
            new Lump(Capsule(At(0.08f, 0.2f, 0.78f), At(0.44f, 0.4f, 0.66f), 0.065f, Colour(0x2A1850)).Mirror(), 0.03f),
            new Lump(Rope(0.04f, White, At(-0.2f, -0.28f, 0.67f), At(-0.1f, -0.2f, 0.7f), At(0, -0.28f, 0.7f), At(0.1f, -0.2f, 0.7f), At(0.2f, -0.28f, 0.67f)), 0.025f)) { Gloss = 0.6f },
    ]);

    public static readonly ModelRecipe Cut = Stuff.Recipe("burr-cut", () =>
    [
        .. Enumerable.Range(0, Shot).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Shot);
            return new Part($"Piece{i + 1}", 0.045f, Thorn(At(sin, cos, 0))) { Gloss = 0.6f, Pivot = At(sin, cos, 0) * 0.85f, IsRoaming = true };
        }),
        new Part("Splash", 0.09f, Shape.Join(0.12f, [Ball(default, At(0.6f, 0.6f, 0.3f), Colour(0x7A5BB8)), .. Enumerable.Range(0, 8).Select(Puff)])) { Gloss = 0.2f, IsRoaming = true },
    ]);

    /// <summary>The direction of one thorn. The directions are spread evenly over a sphere.</summary>
    private static Vector3 Direction(int number)
    {
        var height = 1 - 2 * (number + 0.5f) / Thorns;
        var (sin, cos) = MathF.SinCos(number * 2.39996f);
        return At(sin * MathF.Sqrt(1 - height * height), height, cos * MathF.Sqrt(1 - height * height));
    }

    private static Shape Thorn(Vector3 direction) => Capsule(direction * 0.6f, direction * 1.12f, 0.17f, 0.035f, Skin).Paint((point, own) => Vector4.Lerp(own, Tip, Ramp(0.82f, 1.02f, point.Length())));

    /// <summary>One puff of the dark cloud.</summary>
    private static Shape Puff(int number)
    {
        var (sin, cos) = MathF.SinCos(number * MathF.Tau / 8);
        return Ball(At(sin * 0.62f, cos * 0.55f, 0), At(0.36f, 0.36f, 0.22f) * (1 - 0.12f * (number % 3)), Colour(0x6A4BA6));
    }
}
