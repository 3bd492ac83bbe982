using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

public static class Chicken
{
    public static readonly ModelRecipe Recipe = Food.Recipe("chicken", 0.7f, () =>
    {
        var roast = Colour(0xC9712B);
        var meat = Rope(roast, new(-0.45f, 0, 0, 0.8f), new(0.1f, 0, 0, 0.66f), new(0.75f, 0, 0, 0.28f))
            .Emboss(0.02f, p => MathF.Sin(7 * p.X + 2 * p.Y) * MathF.Sin(8 * p.Y) * MathF.Sin(7 * p.Z))
            .Paint((p, colour) => Vector4.Lerp(colour, Colour(0xE9A04A), Ramp(-0.1f, 0.9f, p.Y * 0.7f + p.Z * 0.5f) * 0.7f));
        var bone = Shape.Join(0.12f, Capsule(At(0.6f, 0, 0), At(1.25f, 0, 0), 0.15f, White), Ball(At(1.38f, 0.16f, 0), 0.2f, White), Ball(At(1.38f, -0.16f, 0), 0.2f, White));
        return
        [
            new Lump(Lying(meat), 0.065f),
            new Lump(Lying(Ring(default, 0.25f, 0.09f, Colour(0xA85A20)).Turn(z: 90).Move(0.88f, 0, 0)), 0.05f),
            new Lump(Lying(bone), 0.05f),
        ];
    });

    private static Shape Lying(Shape leg) => leg.Turn(z: 36).Move(-0.2f, 1.0f, 0);
}
