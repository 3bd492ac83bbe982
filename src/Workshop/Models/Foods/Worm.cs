using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

public static class Worm
{
    public static readonly ModelRecipe Recipe = Food.Recipe("worm", 0.55f, () =>
    {
        var segments = Enumerable.Range(0, 11).Select(i =>
        {
            var along = i / 10f;
            var hump = MathF.Exp(-MathF.Pow((along - 0.42f) / 0.2f, 2));
            var head = Ramp(0.72f, 1, along);
            var radius = 0.21f + 0.14f * Ramp(0, 0.35f, along) + 0.08f * head;
            return Ball(At(-1.15f + 2.1f * along, radius + 0.85f * hump + 0.85f * head, 0.12f * MathF.Sin(along * 9)), radius, i % 2 == 0 ? Colour(0xFF9AAE) : Colour(0xF5808F));
        }).ToArray();
        var face = segments[^1].Bounds;
        var middle = (face.Low + face.High) / 2;
        return
        [
            new Lump(Shape.Join(0.1f, segments), 0.055f),
            new Lump(Ball(middle + At(-0.14f, 0.1f, 0.33f), 0.14f, White).Join(0.001f, Ball(middle + At(0.18f, 0.1f, 0.32f), 0.14f, White)), 0.035f),
            new Lump(Ball(middle + At(-0.12f, 0.1f, 0.43f), 0.075f, Ink).Join(0.001f, Ball(middle + At(0.18f, 0.1f, 0.42f), 0.075f, Ink)), 0.025f),
            new Lump(Rope(0.03f, Colour(0x9C3550), middle + At(-0.1f, -0.15f, 0.41f), middle + At(0.02f, -0.2f, 0.415f), middle + At(0.14f, -0.15f, 0.4f)), 0.02f),
            new Lump(Slab(At(0, 0.05f, 0), 1.5f, 0.72f, 0.06f, Leaf), 0.07f),
        ];
    });
}
