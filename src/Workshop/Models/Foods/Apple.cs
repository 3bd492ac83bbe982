using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

public static class Apple
{
    public static readonly ModelRecipe Recipe = new("foods/apple", () =>
    {
        var flesh = Ball(At(0, 0.95f, 0), At(1.05f, 0.98f, 1.05f), Red).Cut(0.4f, Ball(At(0, 2.05f, 0), At(0.36f, 0.5f, 0.36f), Red));
        return new Model(
            new Part("Flesh", 0.07f, flesh) { Gloss = 0.8f },
            new Part("Stalk", 0.04f, Rope(0.075f, Chocolate, At(0, 1.45f, 0), At(0.02f, 1.85f, 0), At(0.14f, 2.2f, 0))),
            new Part("Leaf", 0.04f, Ball(At(0.48f, 0, 0), At(0.46f, 0.08f, 0.24f), Leaf).Turn(z: 24).Move(0.1f, 1.98f, 0)));
    });
}
