using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Cast.Friend;

namespace Workshop.Models.Cast;

/// <summary>The cucumber friend: tall and thin, with a blossom on top.</summary>
public static class Cucumber
{
    private static readonly Vector4 Peel = Colour(0x3E9A45), Stripe = Colour(0x8FD15C);

    public static readonly ModelRecipe Recipe = Friend.Recipe("Cucumber", () =>
    {
        var smooth = Capsule(At(0, 0.72f, 0), At(0.06f, 2.3f, 0), 0.58f, 0.47f, Peel);
        var ribbed = smooth.Emboss(0.02f, Rib).Paint((point, colour) => Vector4.Lerp(colour, Stripe, 0.75f * Ramp(0.1f, 0.9f, Rib(point)))).Blushing(0.34f, 1.72f, 0.11f);
        var petals = Enumerable.Range(0, 5).Select(i => Ball(At(0, 0, 0.17f), At(0.11f, 0.06f, 0.17f), Palette.Lemon).Turn(x: -20).Turn(y: i * 72).Move(0.1f, 2.82f, 0));
        return
        [
            Body(0.45f, new Lump(ribbed, 0.055f)),
            Top(At(0.1f, 2.76f, 0), 0.4f, new Lump(Shape.Join(0.03f, [.. petals]), 0.035f), new Lump(Ball(At(0.1f, 2.84f, 0), 0.08f, Palette.Orange), 0.03f)),
            .. Eyes.On(smooth, 0.22f, 2.02f, 0.22f, lids: Stripe),
            Mouth.On(smooth, 1.7f, 0.2f, 0.16f),
            .. Arms(Capsule(At(0.5f, 1.2f, 0.05f), At(0.82f, 0.95f, 0.15f), 0.13f, 0.14f, Peel), At(0.5f, 1.2f, 0.05f)),
            .. Feet(0.26f, 0.18f, At(0.25f, 0.17f, 0.36f), Colour(0x2F7D3A)),
        ];
    });

    private static float Rib(Vector3 point) => MathF.Cos(9 * MathF.Atan2(point.X, point.Z));
}
