using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Stairs;

/// <summary>
/// One step of the stairs game: a biscuit with icing dripping down its front. Its three lanes are 0.73 units apart, and its top is at y = 0.15. The vertex colour
/// is a mask (red = icing), so that one material change recolours the whole staircase.
/// </summary>
public static class Step
{
    private const float HalfWidth = 1.16f, HalfDepth = 0.56f, Top = 0.15f;
    private static readonly Vector4 Biscuit = new(0, 0, 0, 1), Icing = new(1, 0, 0, 1);

    public static readonly ModelRecipe Recipe = new("stairs/step", () =>
    {
        var slab = Block(At(0, Top - 0.3f, 0), At(HalfWidth - 0.03f, 0.27f, HalfDepth - 0.03f), 0.14f, Biscuit);
        var icing = Block(At(0, Top - 0.07f, 0), At(HalfWidth, 0.09f, HalfDepth), 0.085f, Icing);
        return new Model(new Part("Step",
            new Lump(slab, At(0.09f, 0.06f, 0.09f)),
            new Lump(Shape.Join(0.09f, [icing, .. Enumerable.Range(0, 9).Select(Drip)]), At(0.04f, 0.035f, 0.045f))) { Gloss = 0.55f, IsMasked = true }) { OcclusionReach = 0.5f };
    });

    private static Shape Drip(int number)
    {
        var (x, length) = ((number - 4) * 0.255f, 0.13f + 0.13f * ((number * 5 + 3) % 7 / 6f));
        return Capsule(At(x, Top - 0.08f, HalfDepth - 0.03f), At(x, Top - 0.08f - length, HalfDepth - 0.015f), 0.082f, 0.07f, Icing);
    }
}
