using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

public static class Apple
{
    public static readonly ModelRecipe Recipe = Food.Recipe("apple", 0.75f, () =>
    {
        var flesh = Ball(At(0, 1.0f, 0), At(1.1f, 0.98f, 1.05f), Red)
            .Cut(0.5f, Ball(At(0, 2.1f, 0), At(0.36f, 0.5f, 0.36f), Red))
            .Paint((p, colour) => Vector4.Lerp(colour, Colour(0xFF7A45), Ramp(0.2f, 1.3f, p.X * 0.6f - p.Y * 0.2f + p.Z * 0.5f) * 0.6f));
        return
        [
            new Lump(flesh, 0.075f),
            new Lump(Rope(0.07f, Chocolate, At(0, 1.5f, 0), At(0.03f, 1.95f, 0), At(0.14f, 2.25f, 0)), 0.045f),
            new Lump(Slab(At(0.46f, 0, 0), 0.46f, 0.25f, 0.06f, Leaf).Turn(x: 35, z: 22).Move(0.1f, 2.0f, 0.05f), 0.04f),
        ];
    });
}
