using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Soaps;

public static class Whale
{
    public static readonly ModelRecipe Recipe = Soap.Recipe("blue", () =>
    {
        var skin = Colour(0x2E8BEA);
        var fluke = Ball(At(0, 0.3f, 0), At(0.2f, 0.4f, 0.15f), skin);
        var body = Shape.Join(0.25f,
            Ball(At(0.3f, 0.78f, 0), At(1.02f, 0.78f, 0.78f), skin),
            Rope(skin, new(-0.3f, 0.7f, 0, 0.55f), new(-1.0f, 0.72f, 0, 0.28f), new(-1.32f, 1.2f, 0, 0.15f)),
            fluke.Turn(z: 52).Move(-1.36f, 1.3f, 0), fluke.Turn(z: -42).Move(-1.32f, 1.3f, 0));
        var belly = body.Paint((p, own) => Vector4.Lerp(Cream, own, Ramp(0.42f, 0.5f, p.Y + 0.2f * MathF.Abs(p.X - 0.4f) * (p.X < 0.4f ? 1 : -0.6f))));
        return
        [
            new Lump(belly, 0.055f),
            new Lump(Ball(default, At(0.34f, 0.12f, 0.2f), Colour(0x1F76D2)).Turn(z: 32).Move(-0.05f, 0.42f, 0.74f), 0.045f),
            .. Soap.Eye(0.115f, At(0.62f, 0.86f, 0.7f)), .. Soap.Eye(0.115f, At(1.17f, 0.86f, 0.36f)),
            new Lump(Ball(At(0.5f, 0.62f, 0.75f), At(0.13f, 0.085f, 0.05f), Rose), 0.03f),
            // the spout is made of bubbles
            Soap.Froth(0.45f, 1.78f, 0, 0.85f),
        ];
    });
}
