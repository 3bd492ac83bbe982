/*
 * Defines three unrelated props: the tutorial hand, a nightcap and a pillow. Each recipe function
 * builds its own shapes, and the last two borrow their star from Effects. Where Rope takes four
 * numbers per point, the fourth is the radius there, which lets fingers and cap taper.
 */
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>Miscellaneous props.</summary>
public static class Things
{
    /// <summary>The tutorial hand, pointing up. It is about two units high, with its fingertip at the origin.</summary>
    internal static readonly ModelRecipe Hand = new("props/hand", () =>
    {
        var glove = Colour(0xFFFDF8);
        // Palm, pointing finger and thumb, blended softly. The finger's last point is at y = -0.18
        // with radius 0.175, which puts the tip at y = 0.
        var fingers = Shape.Join(0.12f,
            Ball(At(0, -1.3f, 0), At(0.5f, 0.48f, 0.3f), glove),
            Rope(glove, new(-0.24f, -1.1f, 0, 0.2f), new(-0.2f, -0.6f, 0.02f, 0.185f), new(-0.14f, -0.18f, 0, 0.175f)),
            Rope(glove, new(-0.42f, -1.35f, 0.08f, 0.19f), new(-0.68f, -1.08f, 0.2f, 0.17f), new(-0.64f, -0.86f, 0.28f, 0.16f)));
        // The other three fingers rise, bend forward and come back down. They are joined with a
        // much smaller blend than the palm, so that the creases between them remain.
        var curled = Enumerable.Range(0, 3).Select(i => Rope(glove, new(0.05f + 0.2f * i, -0.98f - 0.06f * i, 0.05f, 0.17f), new(0.06f + 0.21f * i, -0.84f - 0.08f * i, 0.26f, 0.165f), new(0.04f + 0.19f * i, -1.08f - 0.06f * i, 0.36f, 0.15f)));
        return new Model(new Part("Hand",
            new Lump(Shape.Join(0.035f, [fingers, .. curled]), 0.05f),
            new Lump(Ring(At(0, -1.78f, 0), 0.3f, 0.13f, Coral), 0.05f)) { Gloss = 0.35f }) { OcclusionReach = 0.6f };
    });

    /// <summary>A nightcap for the sleeping pet. Its brim is centred on the origin.</summary>
    public static readonly ModelRecipe Nightcap = new("props/nightcap", () =>
    {
        var cloth = Colour(0x8C7BE8);
        // The block starts at y = 0 and cuts off the round underside of the rope's first point,
        // which would otherwise reach down to y = -0.8.
        return new Model(new Part("Nightcap",
            new Lump(Rope(cloth, new(0, 0.1f, 0, 0.9f), new(0.15f, 0.75f, 0, 0.62f), new(0.75f, 1.25f, 0.1f, 0.36f), new(1.4f, 0.95f, 0.2f, 0.18f)).Within(0.05f, Block(At(0, 2, 0), At(3, 2, 3), 0.05f, cloth)), 0.08f),
            new Lump(Ring(At(0, 0.06f, 0), 0.88f, 0.21f, White), 0.08f),
            new Lump(Ball(At(1.52f, 0.72f, 0.22f), 0.3f, White), 0.06f),
            new Lump(Effects.StarShape(Lemon).Scale(0.45f).Turn(x: -18).Move(0.1f, 0.62f, 0.72f), 0.035f)) { Gloss = 0.05f });
    });

    /// <summary>A plump pillow with a star, standing upright and centred on the origin.</summary>
    public static readonly ModelRecipe Pillow = new("props/pillow", () =>
    {
        var cloth = Colour(0xFFA9C0);
        // full in the middle, with drawn-out corners
        var body = Block(default, At(1.3f, 0.95f, 0.7f), 0.5f, cloth).Bend(Box.Around(default, At(1.55f, 1.2f, 0.8f)), p =>
        {
            // Distance from the centre as a share of the half size, limited to 1 because the box
            // extends beyond the block.
            var (x, y) = (MathF.Min(1, MathF.Abs(p.X) / 1.3f), MathF.Min(1, MathF.Abs(p.Y) / 0.95f));
            // Leads from the bent pillow back to the block, so a factor above 1 shrinks and one
            // below 1 stretches. The middle of a side edge comes to 1.3 / 1.12 = 1.16, a corner to
            // 1.3 / 0.88 = 1.48, which must stay inside the box's 1.55.
            return At(p.X * (1.12f - 0.24f * x * y * y), p.Y * (1.1f - 0.26f * y * x * x), p.Z * (1 + 0.5f * (x * x + y * y)));
        });
        return new Model(new Part("Pillow", new Lump(body, 0.045f), new Lump(Effects.StarShape(Lemon).Scale(0.62f).Move(0, 0.02f, 0.66f), 0.04f)) { Gloss = 0.08f }) { OcclusionReach = 0.4f };
    });
}
