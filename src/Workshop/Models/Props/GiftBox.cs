using Workshop.Clay;
using Workshop.Models.Cast;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Props;

/// <summary>A gift box with a sleeping face. It is 1.6 units wide and stands on y = 0. "Lid" is a separate part so that it can pop off.</summary>
public static class GiftBox
{
    public static readonly ModelRecipe Recipe = new("props/gift-box", () =>
    {
        var (paper, ribbon) = (Colour(0x7C5CF0), Colour(0xFFD34D));
        var hole = Capsule(At(0.3f, 1.6f, 0.25f), At(0.45f, 1.69f, 0.25f), 0.07f, 0.13f, Colour(0xE0A322));
        var loop = Capsule(At(0.1f, 1.5f, 0), At(0.44f, 1.68f, 0), 0.09f, 0.22f, ribbon).Cut(0.05f, hole);
        var body = Block(At(0, 0.52f, 0), At(0.72f, 0.52f, 0.72f), 0.1f, paper).Blushing(0.46f, 0.42f, 0.13f);
        return new Model(
            new Part("Box",
                new Lump(body, 0.045f),
                new Lump(Line(0.28f, 0.62f, 0.14f, -0.07f).Mirror(), 0.03f),
                new Lump(Line(0, 0.36f, 0.13f, -0.06f), 0.03f),
                new Lump(Block(At(0, 0.5f, 0), At(0.75f, 0.48f, 0.15f), 0.04f, ribbon), At(0.08f, 0.08f, 0.05f))) { Gloss = 0.5f },
            new Part("Lid",
                new Lump(Block(At(0, 1.2f, 0), At(0.82f, 0.2f, 0.82f), 0.1f, Colour(0x9B80FF)), 0.07f),
                new Lump(Block(At(0, 1.2f, 0), At(0.15f, 0.23f, 0.85f), 0.06f, ribbon), At(0.05f, 0.08f, 0.08f)),
                new Lump(Block(At(0, 1.2f, 0), At(0.85f, 0.23f, 0.15f), 0.06f, ribbon), At(0.08f, 0.08f, 0.05f)),
                new Lump(Shape.Join(0.05f, loop.Mirror(), Ball(At(0, 1.5f, 0.03f), At(0.15f, 0.14f, 0.16f), ribbon)), 0.04f)) { Gloss = 0.5f, Pivot = At(0, 1, 0) }) { OcclusionReach = 0.6f };

        // an arc for a closed eye or a smile; a negative sag bends its middle down
        static Shape Line(float x, float y, float half, float sag) =>
            Rope(0.035f, Palette.Ink, [.. Enumerable.Range(-2, 5).Select(i => At(x + half * i / 2, y + sag * (1 - i * i / 4f), 0.725f))]);
    });
}
