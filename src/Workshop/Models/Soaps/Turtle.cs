using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Soaps;

public static class Turtle
{
    public static readonly ModelRecipe Recipe = Soap.Recipe("turtle", () =>
    {
        var (skin, shell, plate) = (Colour(0xB5E86B), Colour(0x2F9E54), Colour(0x57C36C));
        var dome = Ball(At(-0.15f, 0.42f, 0), At(1.05f, 0.95f, 0.92f), shell).Within(0.1f, Block(At(0, 2.36f, 0), At(3, 2, 3), 0.05f, shell));
        var plates = new[] { (0f, 0f), (62f, 0f), (62f, 72f), (62f, 144f), (62f, 216f), (62f, 288f) }
            .Select(at => Ball(At(0, 0.93f, 0), At(0.36f, 0.13f, 0.36f), plate).Turn(x: at.Item1 * 0.85f).Turn(y: at.Item2 + 18).Move(-0.15f, 0.42f, 0));
        return
        [
            new Lump(dome, 0.08f),
            new Lump(Shape.Join(0.01f, [.. plates]), 0.05f),
            new Lump(Ring(default, 0.95f, 0.14f, Cream).Move(-0.15f, 0.36f, 0), 0.07f),
            new Lump(Shape.Join(0.12f, Capsule(At(0.6f, 0.45f, 0.15f), At(1.15f, 0.78f, 0.25f), 0.24f, skin), Ball(At(1.22f, 0.92f, 0.28f), At(0.42f, 0.38f, 0.38f), skin)), 0.05f),
            new Lump(Ball(At(0.62f, 0.16f, 0.78f), At(0.4f, 0.17f, 0.24f), skin).Join(0.01f, Ball(At(-0.75f, 0.16f, 0.72f), At(0.32f, 0.16f, 0.22f), skin)).Join(0.01f, Ball(At(-1.18f, 0.24f, 0), At(0.22f, 0.1f, 0.1f), skin)), 0.045f),
            .. Soap.Eye(0.1f, At(1.14f, 1.0f, 0.62f)), .. Soap.Eye(0.1f, At(1.5f, 1.0f, 0.46f)),
            new Lump(Ball(At(1.06f, 0.82f, 0.6f), At(0.09f, 0.06f, 0.06f), Rose), 0.025f),
        ];
    });
}
