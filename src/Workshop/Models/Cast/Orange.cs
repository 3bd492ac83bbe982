using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Cast.Friend;

namespace Workshop.Models.Cast;

/// <summary>The friend shaped like an orange: a round fruit with one leaf.</summary>
public static class Orange
{
    private static readonly Vector4 Peel = Colour(0xFF8A1F), Pit = Colour(0xF07A18);

    public static readonly ModelRecipe Recipe = Friend.Recipe("Orange", () =>
    {
        var ball = Ball(At(0, 1.18f, 0), At(1.04f, 0.98f, 0.98f), Peel).Cut(0.2f, Ball(At(0, 2.24f, 0), At(0.2f, 0.14f, 0.2f), Pit));
        var stalk = Rope(0.06f, Palette.Chocolate, At(0, 2.05f, 0), At(0.02f, 2.25f, 0), At(0.08f, 2.4f, 0));
        var leaf = Slab(At(0.4f, 0, 0), 0.42f, 0.22f, 0.055f, Palette.Leaf).Turn(x: 35, z: 18).Move(0.06f, 2.26f, 0.05f);
        return
        [
            Body(0.5f, new Lump(ball.Blushing(0.68f, 1.08f, 0.18f, Colour(0xFF5A4E)), 0.07f)),
            Top(At(0, 2.08f, 0), 0.5f, new Lump(stalk, 0.035f), new Lump(leaf, 0.035f)),
            .. Eyes.On(ball, 0.34f, 1.46f, 0.27f),
            Mouth.On(ball, 1.08f, 0.32f, 0.28f),
            .. Arms(Capsule(At(0.95f, 1.02f, 0.1f), At(1.3f, 0.8f, 0.24f), 0.13f, 0.155f, Peel), At(0.95f, 1.02f, 0.1f)),
            .. Feet(0.38f, 0.2f, At(0.3f, 0.19f, 0.38f), Colour(0xE0641A)),
        ];
    });
}
