using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Workshop.Clay;
using Workshop.Pictures;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Wardrobe;

/// <summary>The items of the gardener outfit.</summary>
public static class Gardener
{
    /// <summary>A flowerpot with a smiling flower and a worm.</summary>
    public static readonly ModelRecipe Flowerpot = Item.Hat("flowerpot", () =>
    {
        var pot = Capsule(At(0, -0.6f, 0), At(0, 1.4f, 0), 0.52f, 0.94f, Terracotta).Within(0.06f, Block(At(0, 0.3f, 0), At(2, 0.55f, 2), 0.02f, Terracotta));
        var earth = Ball(At(0, 0.9f, 0), At(0.8f, 0.13f, 0.8f), Chocolate).Emboss(0.02f, p => MathF.Sin(p.X * 19) * MathF.Cos(p.Z * 17));
        var (flower, worm) = (At(0.2f, 1.78f, 0.3f), At(-0.42f, 1.25f, 0.6f));
        var petals = Enumerable.Range(0, 10).Select(i => Ball(At(0, 0.36f, 0), At(0.125f, 0.2f, 0.06f), White).Turn(z: i * 36));
        return new Model(new Part("Flowerpot",
        [
            new(pot, 0.08f),
            new(Disc(At(0, 0.8f, 0), 0.94f, 0.14f, 0.07f, Colour(0xEB8E60)), 0.065f),
            new(earth, 0.06f),

            new(Rope(0.055f, DeepLeaf, At(0.1f, 0.9f, 0), At(0.02f, 1.3f, 0.05f), At(0.2f, 1.75f, 0.2f)), 0.04f),
            new(Slab(At(0.27f, 0, 0), 0.28f, 0.14f, 0.04f, Leaf).Turn(x: 35, z: 25).Move(0.03f, 1.16f, 0.06f), 0.04f),
            new(Shape.Join(0.02f, [.. petals]).Turn(x: -10, y: 6).Move(flower.X, flower.Y, flower.Z), 0.04f),
            new(Ball(flower + At(0, 0, 0.05f), At(0.22f, 0.22f, 0.11f), Honey), 0.04f),
            .. new[] { -0.075f, 0.075f }.Select(x => new Lump(Ball(flower + At(x, 0.04f, 0.155f), At(0.028f, 0.04f, 0.02f), Ink), 0.013f)),
            Item.Smile(flower + At(0, -0.085f, 0.16f), 0.07f, 0.04f, 0.016f),

            new(Rope(0.11f, Rose, At(-0.45f, 0.85f, 0.42f), At(-0.47f, 1.1f, 0.5f), worm).Emboss(0.012f, p => MathF.Sin(p.Y * 45)), 0.035f),
            .. new[] { -0.055f, 0.065f }.SelectMany(x => Item.Eye(worm + At(x, 0.07f, 0.07f), 0.065f)),
        ]) { Gloss = 0.3f });
    });

    /// <summary>Two caterpillars that face each other.</summary>
    public static readonly IReadOnlyList<ModelRecipe> Caterpillar = Item.Brows("caterpillar", () =>
    {
        var rings = Enumerable.Range(0, 5).Select(i => (At: At(-0.12f + i * 0.145f, 0.09f + i % 2 * 0.05f, 0.07f), Size: 0.122f - 0.007f * i, Colour: i % 2 == 0 ? Coral : Lemon));
        return new Part("Brow",
        [
            .. rings.Select(ring => new Lump(Ball(ring.At - At(0, 0.28f * ring.At.X * ring.At.X, 0), ring.Size, ring.Colour), 0.034f)),
            new(Ball(At(-0.3f, 0.11f, 0.1f), 0.15f, Lemon), 0.036f),
            .. new[] { -0.35f, -0.245f }.SelectMany(x => Item.Eye(At(x, 0.14f, 0.217f), 0.048f)),
            Item.Smile(At(-0.295f, 0.04f, 0.245f), 0.04f, 0.015f, 0.014f),
            .. new[] { At(-0.355f, 0.35f, 0.1f), At(-0.223f, 0.35f, 0.1f) }.SelectMany(tip => new Lump[]
            {
                new(Capsule(tip + At(-0.01f, -0.15f, 0), tip, 0.018f, Ink), 0.016f), new(Ball(tip, 0.035f, Red), 0.016f),
            }),
        ]) { Gloss = 0.4f };
    });

    /// <summary>A snail worn as a nose.</summary>
    public static readonly ModelRecipe Snail = Item.Nose("snail", () =>
    {
        var skin = Colour(0xFFE2B0);
        var shell = Ball(default, At(0.235f, 0.23f, 0.16f), Orange)
            .Paint((p, own) => Vector4.Lerp(own, Colour(0xE0703A), Ramp(0.35f, 0.75f, MathF.Sin(MathF.Atan2(p.Y, p.X) + 46 * new Vector2(p.X, p.Y).Length()))));
        return new Model(new Part("Snail",
        [
            new(shell.Move(-0.03f, 0.06f, 0.14f), 0.026f),
            new(Rope(skin, new(-0.33f, -0.19f, 0.08f, 0.04f), new(-0.1f, -0.17f, 0.14f, 0.085f), new(0.2f, -0.16f, 0.16f, 0.09f), new(0.3f, -0.03f, 0.2f, 0.095f)), 0.03f),
            .. new[] { 0.255f, 0.36f }.SelectMany(x => Item.Eye(At(x, 0.1f, 0.24f), 0.05f)),
            Item.Smile(At(0.31f, -0.068f, 0.296f), 0.04f, 0.018f, 0.013f),
        ]) { Gloss = 0.5f }.Place(At(-0.02f, -0.04f, 0), scale: 0.85f));
    });

    /// <summary>A beard of grass with daisies.</summary>
    public static readonly ModelRecipe Grass = Item.Chin("grass", () =>
    {
        (float Length, float Lift)[] rows = [(0.74f, 0), (0.5f, 0.08f), (0.28f, 0.14f)];
        return new Model(new Part("Grass",
        [
            .. rows.SelectMany((row, number) => Enumerable.Range(-5, 11).Select(i => Blade(row, number, i))),
            .. Item.Daisy(At(-0.4f, -0.13f, 0.2f), 0.14f), .. Item.Daisy(At(0.12f, -0.38f, 0.22f), 0.14f), .. Item.Daisy(At(0.52f, -0.02f, 0.16f), 0.14f),
        ]) { Gloss = 0.15f });

        static Lump Blade((float Length, float Lift) row, int number, int i)
        {
            var (x, sway) = ((i + number % 2 * 0.5f) * 0.13f, MathF.Sin(i * 5.1f + number * 2));
            var root = At(x, 0.22f * x * x - 0.02f, row.Lift - 0.15f * x * x);
            var tip = At(x * 1.2f + sway * 0.05f, -row.Length * (1 - 0.9f * x * x) + sway * 0.06f, 0.04f + row.Lift - 0.12f * x * x);
            return new(Capsule(root, tip, 0.1f, 0.02f, sway > 0.3f ? Colour(0xB5DE4A) : number % 2 == 0 ? DeepLeaf : Leaf), 0.055f);
        }
    });

    /// <summary>Two front teeth with a bit of lettuce on them.</summary>
    public static readonly ModelRecipe Nibblers = Item.Teeth("nibblers", () => new Model(new Part("Nibblers",
        new Lump(Block(At(0.16f, 0, 0), At(0.15f, 0.29f, 0.08f), 0.07f, White).Mirror(), 0.035f),
        new Lump(Slab(default, 0.11f, 0.07f, 0.025f, Leaf).Turn(x: 90).Turn(z: 30).Move(0.2f, -0.2f, 0.09f), 0.02f)) { Gloss = 0.8f }));

    public static readonly PictureRecipe Card = new Outfit(SkinPaint.Melon, EyePaint.Daisy, Flowerpot, Caterpillar, Snail, Grass, Nibblers).Card("gardener");
}
