using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

public static class Cake
{
    public static readonly ModelRecipe Recipe = Food.Recipe("cake", 0.45f, () =>
    {
        var icing = Colour(0xFF9CC6);
        var drips = Enumerable.Range(0, 11).Select(i =>
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 11);
            return Capsule(At(x * 1.06f, 1.28f, z * 1.06f), At(x * 1.08f, 1.28f - 0.16f - 0.32f * ((i * 5 % 7) / 7f), z * 1.08f), 0.15f, 0.13f, icing);
        });
        var dollops = Enumerable.Range(0, 8).Select(i =>
        {
            var (x, z) = MathF.SinCos((i + 0.5f) * MathF.Tau / 8);
            return Ball(At(x * 0.8f, 1.55f, z * 0.8f), At(0.2f, 0.17f, 0.2f), White).Join(0.08f, Ball(At(x * 0.8f, 1.72f, z * 0.8f), 0.07f, White));
        });
        var berry = Capsule(At(0, 1.72f, 0), At(0, 2.08f, 0), 0.2f, 0.33f, Red);
        return
        [
            new Lump(Disc(At(0, 0.05f, 0), 1.42f, 0.06f, 0.05f, White), 0.07f),
            new Lump(Disc(At(0, 0.42f, 0), 1.08f, 0.36f, 0.1f, Dough), 0.08f),
            new Lump(Disc(At(0, 0.78f, 0), 1.12f, 0.08f, 0.07f, White), 0.07f),
            new Lump(Disc(At(0, 1.08f, 0), 1.08f, 0.26f, 0.1f, Dough), 0.08f),
            new Lump(Shape.Join(0.12f, [Disc(At(0, 1.34f, 0), 1.14f, 0.12f, 0.11f, icing), .. drips]), 0.06f),
            new Lump(Shape.Join(0.02f, [.. dollops]), 0.05f),
            new Lump(berry, 0.05f),
            new Lump(Food.Strew(At(0, 1.72f, 0), At(0.31f, 0.36f, 0.31f), 1, 1, _ => Shape.Join(0.04f, [.. Enumerable.Range(0, 5).Select(i => Slab(At(0, 0, 0.16f), 0.08f, 0.17f, 0.035f, Leaf).Turn(x: 12).Turn(y: i * 72))])).Move(0, 0.33f, 0), 0.03f),
        ];
    });
}
