using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

public static class Tomato
{
    public static readonly ModelRecipe Recipe = Food.Recipe("tomato", 0.85f, () =>
    {
        var flesh = Ball(At(0, 0.88f, 0), At(1.18f, 0.9f, 1.14f), Colour(0xF4502F))
            .Emboss(0.05f, p => MathF.Cos(5 * MathF.Atan2(p.Z, p.X) + 0.6f) * Ramp(0.4f, 1.6f, p.Y))
            .Cut(0.45f, Ball(At(0, 1.95f, 0), At(0.3f, 0.3f, 0.3f), Colour(0xE0452A)));
        var calyx = Shape.Join(0.08f, [Ball(At(0, 1.68f, 0), At(0.2f, 0.1f, 0.2f), Leaf), .. Enumerable.Range(0, 6).Select(i =>
            Shape.Join(0.05f, Capsule(default, At(0, 0.1f, 0.42f), 0.1f, 0.09f, Leaf), Capsule(At(0, 0.1f, 0.42f), At(0, 0.02f, 0.74f), 0.09f, 0.035f, Leaf)).Turn(y: i * 60 + 12).Move(0, 1.67f, 0))]);
        return
        [
            new Lump(flesh, 0.075f),
            new Lump(calyx.Join(0.06f, Capsule(At(0, 1.7f, 0), At(0.08f, 2.05f, 0), 0.08f, 0.1f, DeepLeaf)), 0.045f),
        ];
    });
}
