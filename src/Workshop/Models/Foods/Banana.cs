using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

public static class Banana
{
    public static readonly ModelRecipe Recipe = Food.Recipe("banana", 0.5f, () =>
    {
        var points = Enumerable.Range(0, 10).Select(i =>
        {
            var along = i / 9f;
            var (x, y) = MathF.SinCos(float.Lerp(-1.12f, 1.0f, along));
            return new Vector4(x * 1.45f, 1.9f - y * 1.45f, 0, 0.13f + 0.31f * MathF.Pow(MathF.Sin(MathF.PI * (0.06f + 0.88f * along)), 0.7f));
        }).ToArray();
        var fruit = Rope(Lemon, points)
            .Paint((p, colour) => Vector4.Lerp(colour, Colour(0xB9CF4C), 0.75f * Ramp(0.9f, 1.45f, p.X) * Ramp(0.9f, 1.5f, p.Y)));
        var (tip, end) = (points[0], points[^1]);
        return
        [
            new Lump(fruit, 0.06f),
            new Lump(Ball(At(tip.X - 0.06f, tip.Y + 0.13f, 0), At(0.12f, 0.1f, 0.12f), Chocolate), 0.04f),
            new Lump(Capsule(At(end.X, end.Y, 0), At(end.X + 0.2f, end.Y + 0.42f, 0), 0.15f, 0.11f, Colour(0xC9B545)), 0.05f),
            new Lump(Ball(At(end.X + 0.23f, end.Y + 0.5f, 0), At(0.13f, 0.07f, 0.13f), Chocolate), 0.04f),
        ];
    });
}
