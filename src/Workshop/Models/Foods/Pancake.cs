using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Foods;

public static class Pancake
{
    public static readonly ModelRecipe Recipe = Food.Recipe("pancake", 0.55f, () =>
    {
        var syrup = Colour(0xB4561C);
        var drips = Enumerable.Range(0, 7).Select(i =>
        {
            var (x, z) = MathF.SinCos(i * 0.9f - 0.4f);
            return Capsule(At(x * 1.08f, 1.3f, z * 1.08f), At(x * 1.19f, 1.15f - 0.5f * ((i * 4 % 7) / 7f), z * 1.19f), 0.13f, 0.12f, syrup);
        });
        return
        [
            .. Enumerable.Range(0, 4).Select(i => new Lump(Disc(default, 1.16f - 0.03f * (i % 2), 0.17f, 0.15f, i % 2 == 0 ? Colour(0xE9AE5F) : Colour(0xF0BE75)).Turn(z: i % 2 == 0 ? 2 : -2).Move(0.05f * MathF.Sin(i * 2.4f), 0.18f + i * 0.32f, 0.04f * MathF.Cos(i * 2)), 0.075f)),
            new Lump(Shape.Join(0.16f, [Disc(At(0, 1.31f, 0), 0.98f, 0.07f, 0.06f, syrup), .. drips]), 0.055f),
            new Lump(Block(default, At(0.3f, 0.14f, 0.3f), 0.07f, Colour(0xFFE78A)).Turn(y: 28, z: 3).Move(0, 1.5f, 0), 0.05f),
        ];
    });
}
