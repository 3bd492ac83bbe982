using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Foods;

public static class Bacon
{
    public static readonly ModelRecipe Recipe = Food.Recipe("bacon", 0.6f, () => [.. Rasher(0.95f, 0.18f, 0, 14), .. Rasher(0.62f, -0.28f, 1.9f, -9)]);

    /// <summary>One wavy rasher, made of stripes of meat and fat.</summary>
    private static IEnumerable<Lump> Rasher(float height, float depth, float phase, float tilt)
    {
        var (meat, fat) = (Colour(0xC9402F), Colour(0xFFD9B8));
        (float Middle, float Half, Vector4 Colour)[] stripes = [(-0.42f, 0.14f, meat), (-0.22f, 0.08f, fat), (0.0f, 0.16f, Colour(0xD9523A)), (0.22f, 0.08f, fat), (0.42f, 0.14f, meat)];
        return stripes.Select(stripe => new Lump(
            Block(At(0, stripe.Middle, 0), At(1.28f, stripe.Half + 0.02f, 0.075f), 0.07f, stripe.Colour)
                .Bend(Box.Around(At(0, stripe.Middle, 0), At(1.32f, stripe.Half + 0.1f, 0.28f)), p =>
                    At(p.X, p.Y + 0.05f * MathF.Sin(p.X * 4 + phase), p.Z + 0.16f * MathF.Sin(p.X * 5.2f + phase)))
                .Turn(x: -12, z: tilt).Move(0, height, depth), 0.042f));
    }
}
