using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

/// <summary>A chilli pepper.</summary>
public static class Pepper
{
    public static readonly ModelRecipe Recipe = Food.Recipe("pepper", 0.9f, () =>
    {
        var pod = Rope(Colour(0xE8302C), new(0.62f, 1.62f, 0, 0.42f), new(0.42f, 1.05f, 0, 0.43f), new(0, 0.6f, 0, 0.34f), new(-0.55f, 0.38f, 0, 0.22f), new(-1.1f, 0.46f, 0, 0.08f));
        var cap = Shape.Join(0.1f, [Ball(At(0.68f, 1.9f, 0), At(0.36f, 0.2f, 0.36f), Leaf), .. Enumerable.Range(0, 6).Select(i =>
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 6);
            return Capsule(At(0.68f + x * 0.22f, 1.88f, z * 0.22f), At(0.66f + x * 0.42f, 1.62f, z * 0.42f), 0.1f, 0.06f, Leaf);
        })]);
        return
        [
            new Lump(pod, 0.06f),
            new Lump(cap.Join(0.1f, Rope(DeepLeaf, new(0.7f, 1.95f, 0, 0.1f), new(0.78f, 2.25f, 0, 0.08f), new(0.98f, 2.42f, 0, 0.1f))), 0.045f),
        ];
    });
}
