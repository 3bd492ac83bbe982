using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Soaps;

public static class Crab
{
    public static readonly ModelRecipe Recipe = Soap.Recipe("orange", () =>
    {
        var (skin, dark) = (Colour(0xFF8426), Colour(0xF06A12));
        var mouth = Enumerable.Range(-2, 5).Select(i => At(i * 0.11f, 0.58f + 0.022f * i * i, 0.7f - 0.006f * i * i)).ToArray();
        var claw = Ball(default, At(0.4f, 0.46f, 0.26f), skin).Cut(0.06f, Capsule(At(0, 0.06f, 0), At(-0.1f, 0.7f, 0), 0.04f, 0.24f, dark).Bend(Box.Around(At(-0.05f, 0.4f, 0), At(0.4f, 0.65f, 0.9f)), p => p with { Z = p.Z * 0.25f }));
        var legs = Enumerable.Range(0, 3).Select(i => Rope(dark, new(0.6f, 0.42f, 0.25f - 0.3f * i, 0.13f), new(0.98f + 0.05f * i, 0.42f, 0.3f - 0.32f * i, 0.12f), new(1.12f + 0.06f * i, 0.08f, 0.34f - 0.34f * i, 0.09f)));
        return
        [
            new Lump(Ball(At(0, 0.72f, 0), At(0.98f, 0.6f, 0.7f), skin), 0.08f),
            new Lump(Shape.Join(0.02f, [.. legs]).Mirror(), 0.05f),
            new Lump(Rope(skin, new(0.72f, 0.8f, 0.1f, 0.17f), new(1.12f, 0.92f, 0.12f, 0.15f), new(1.18f, 1.3f, 0.12f, 0.14f)).Mirror(), 0.05f),
            new Lump(claw.Turn(z: -12).Move(1.2f, 1.62f, 0.12f).Mirror(), 0.04f),
            new Lump(Capsule(At(0.3f, 1.2f, 0.2f), At(0.34f, 1.5f, 0.25f), 0.1f, skin).Mirror(), 0.045f),
            new Lump(Ball(At(0.34f, 1.62f, 0.25f), 0.22f, White).Mirror(), 0.045f),
            .. Soap.Eye(0.125f, At(0.31f, 1.62f, 0.38f)), .. Soap.Eye(0.125f, At(-0.31f, 1.62f, 0.38f)),
            new Lump(Ball(At(0.5f, 0.74f, 0.6f), At(0.13f, 0.09f, 0.06f), Colour(0xFF5E50)).Mirror(), 0.03f),
            new Lump(Rope(0.035f, Colour(0x8A2A12), mouth), 0.025f),
        ];
    });
}
