using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Ninja;

public static class Teapot
{
    public static readonly IReadOnlyList<ModelRecipe> Recipes = Stuff.Filled("teapot", 0.9f, Colour(0x2FA8F0), () =>
    {
        var (glaze, radii) = (Colour(0xFF7DB4), At(0.86f, 0.74f, 0.8f));
        var dots = new[] { (-0.42f, 0.18f), (0.05f, -0.1f), (0.46f, 0.2f), (-0.25f, -0.42f), (0.36f, -0.42f), (0.02f, 0.4f) }
            .Select(at => Ball(At(at.Item1, at.Item2, radii.Z * MathF.Sqrt(1 - at.Item1 * at.Item1 / 0.74f - at.Item2 * at.Item2 / 0.548f) - 0.02f), 0.1f, White));
        return
        [
            new Lump(Ball(default, radii, glaze).Within(0.06f, Block(At(0, 1.32f, 0), At(3, 2, 3), 0.02f, glaze)), 0.06f),
            new Lump(Rope(glaze, new(0.6f, -0.12f, 0, 0.24f), new(1.02f, 0.1f, 0, 0.15f), new(1.24f, 0.52f, 0, 0.12f)), 0.045f),
            new Lump(Ring(default, 0.4f, 0.11f, Lemon).Turn(x: 90).Move(-0.88f, 0.05f, 0), 0.045f),
            new Lump(Ball(At(0, 0.62f, 0), At(0.52f, 0.22f, 0.5f), Lemon), 0.05f),
            new Lump(Ball(At(0, 0.92f, 0), 0.15f, glaze), 0.045f),
            new Lump(Shape.Join(0.001f, [.. dots]), 0.04f),
        ];
    });
}
