using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

public static class Carrot
{
    public static readonly ModelRecipe Recipe = Food.Recipe("carrot", 0.45f, () =>
    {
        var root = Rope(Colour(0xFF8A2B), new(0, 1.25f, 0, 0.5f), new(0, 0.5f, 0, 0.38f), new(0, -0.3f, 0, 0.22f), new(0, -0.95f, 0, 0.07f))
            .Emboss(0.03f, p => -MathF.Pow(0.5f + 0.5f * MathF.Sin(p.Y * 11 + 2.5f * MathF.Atan2(p.Z, p.X)), 12) * Ramp(-0.4f, 0.4f, MathF.Sin(p.Y * 4 + p.X * 6)));
        var greens = Enumerable.Range(0, 7).Select(i =>
        {
            var lean = i == 0 ? 4 : 30;
            return Shape.Join(0.12f, Capsule(default, At(0, 0.62f, 0), 0.07f, 0.15f, i % 2 == 0 ? Leaf : DeepLeaf), Ball(At(0, 0.78f, 0), At(0.2f, 0.28f, 0.15f), i % 2 == 0 ? Leaf : DeepLeaf)).Turn(x: lean).Turn(y: i * 60).Move(0, 1.62f, 0);
        });
        return
        [
            new Lump(Lying(root), 0.055f),
            new Lump(Lying(Shape.Join(0.03f, [.. greens])), 0.055f),
        ];
    });

    private static Shape Lying(Shape upright) => upright.Turn(z: -42).Move(-0.25f, 0.88f, 0);
}
