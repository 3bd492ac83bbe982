using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Cast.Friend;

namespace Workshop.Models.Cast;

/// <summary>The cube friend: a rounded block with a very wide mouth.</summary>
public static class Cube
{
    private static readonly Vector4 Teal = Colour(0x23C3AE), Dark = Colour(0x12998C);

    public static readonly ModelRecipe Recipe = Friend.Recipe("Cube", () =>
    {
        var block = Block(At(0, 1.2f, 0), At(0.98f, 0.95f, 0.8f), 0.3f, Teal).Blushing(0.7f, 1.12f, 0.14f);
        var knob = Block(At(0, 2.2f, 0), At(0.2f, 0.16f, 0.2f), 0.09f, Palette.Lemon).Turn(y: 20);
        return
        [
            Body(0.5f, new Lump(block, 0.08f)),
            Hat(At(0, 2.1f, 0), 0.5f, new Lump(knob, 0.05f)),
            .. Eyes.On(block, 0.46f, 1.56f, 0.27f, inward: 0.18f),
            Mouth.On(block, 1.14f, 0.5f, 0.36f, teeth: 2),
            .. Arms(Block(At(1.1f, 0.9f, 0.12f), At(0.3f, 0.17f, 0.18f), 0.14f, Teal), At(0.92f, 0.92f, 0.1f), 0.5f),
            .. Feet(0.5f, 0.2f, At(0.32f, 0.2f, 0.4f), Dark),
        ];
    });
}
