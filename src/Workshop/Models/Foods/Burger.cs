using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

public static class Burger
{
    public static readonly ModelRecipe Recipe = Food.Recipe("burger", 0.35f, () =>
    {
        var lid = Ball(At(0, 1.02f, 0), At(1.16f, 0.92f, 1.16f), Crust).Within(0.12f, Block(At(0, 2.0f, 0), At(2, 1, 2), 0.05f, Crust));
        var lettuce = Disc(At(0, 0, 0), 1.24f, 0.05f, 0.045f, Leaf).Bend(Box.Around(At(0, 0.8f, 0), At(1.3f, 0.2f, 1.3f)), p =>
        {
            var edge = Ramp(0.7f, 1.2f, MathF.Sqrt(p.X * p.X + p.Z * p.Z));
            return At(p.X, p.Y - 0.8f + edge * (0.06f + 0.07f * MathF.Sin(9 * MathF.Atan2(p.Z, p.X))), p.Z);
        });
        var cheese = Block(At(0, 0, 0), At(0.96f, 0.06f, 0.96f), 0.055f, Lemon).Turn(y: 45).Bend(Box.Around(At(0, 0.55f, 0), At(1.4f, 0.35f, 1.4f)), p =>
            At(p.X, p.Y - 0.68f + 0.24f * Ramp(0.9f, 1.6f, MathF.Sqrt(p.X * p.X + p.Z * p.Z)), p.Z));
        return
        [
            new Lump(Disc(At(0, 0.21f, 0), 1.08f, 0.21f, 0.18f, Crust), 0.08f),
            new Lump(Disc(At(0, 0.52f, 0), 1.13f, 0.15f, 0.13f, Chocolate).Emboss(0.025f, p => MathF.Sin(9 * p.X) * MathF.Sin(11 * p.Z + 5 * p.Y)), 0.07f),
            new Lump(cheese, 0.045f),
            new Lump(Disc(At(0, 0.9f, 0), 1.06f, 0.08f, 0.07f, Red), 0.07f),
            new Lump(lettuce, 0.05f),
            new Lump(lid, 0.08f),
            new Lump(Food.Strew(At(0, 1.02f, 0), At(1.16f, 0.92f, 1.16f), 20, 62, _ => Ball(default, At(0.05f, 0.035f, 0.085f), Cream)), 0.03f),
        ];
    });
}
