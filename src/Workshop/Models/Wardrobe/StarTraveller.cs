using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Workshop.Clay;
using Workshop.Models.Props;
using Workshop.Pictures;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Wardrobe;

/// <summary>The items of the star traveller outfit.</summary>
public static class StarTraveller
{
    /// <summary>A flying saucer with a waving pilot.</summary>
    public static readonly ModelRecipe Saucer = Item.Hat("saucer", () =>
    {
        var (steel, dark, pilot) = (Colour(0x9C8BF0), Colour(0x6F5AD0), Colour(0xFF86B4));
        var head = At(0, 1.0f, 0.05f);
        var foot = Capsule(At(0, -0.2f, 0), At(0, 0.35f, 0), 0.5f, 0.62f, dark).Within(0.05f, Block(At(0, 0.2f, 0), At(2, 0.4f, 2), 0.02f, dark));
        var feelers = Capsule(head + At(0.16f, 0.25f, 0), head + At(0.26f, 0.5f, 0), 0.075f, 0.06f, pilot).Mirror();
        var lamps = new[] { Coral, Lemon, Colour(0x7DF0C0) };
        return new Model(
            new Part("Saucer",
                new Lump(Ball(At(0, 0.46f, 0), At(1.03f, 0.3f, 1.0f), steel), 0.065f),
                new Lump(foot, 0.07f),
                new Lump(Ring(At(0, 0.7f, 0), 0.47f, 0.09f, Lemon), 0.045f)) { Gloss = 0.8f },
            new Part("Pilot",
            [
                new(Ball(head, At(0.36f, 0.36f, 0.33f), pilot).Join(0.08f, feelers), 0.042f),
                new(Ball(head + At(0.27f, 0.55f, 0), 0.1f, Lemon).Mirror(), 0.032f),
                new(Rope(0.07f, pilot, head + At(0.3f, -0.1f, 0.1f), head + At(0.52f, 0.02f, 0.14f), head + At(0.6f, 0.2f, 0.14f)), 0.032f),
                .. new[] { -0.13f, 0.13f }.SelectMany(x => Item.Eye(head + At(x, 0.07f, 0.25f), 0.11f)),
                Item.Smile(head + At(0, -0.15f, 0.325f), 0.08f, 0.04f, 0.02f),
            ]) { Gloss = 0.4f },
            new Part("Lamps", [.. Item.Around(12, 0.95f, 0.44f, first: 0.5f).Select((at, i) => new Lump(Ball(at, 0.12f, lamps[i % 3]), 0.04f))]) { Gloss = 0.6f, Glow = 0.6f });
    });

    public static readonly IReadOnlyList<ModelRecipe> Comet = Item.Brows("comet", () =>
    {
        (Vector4 Colour, float Y, float End)[] tails = [(Coral, 0.13f, 0.5f), (Lemon, 0.06f, 0.46f), (Sky, -0.01f, 0.42f)];
        return new Part("Brow",
        [
            .. tails.Select(tail => new Lump(Rope(tail.Colour,
                new(-0.24f, tail.Y, 0.05f, 0.06f), new(0.05f, tail.Y + 0.07f, 0.06f, 0.055f), new(0.32f, tail.Y + 0.02f, 0.03f, 0.04f), new(tail.End, tail.Y - 0.09f, -0.02f, 0.018f)), 0.026f)),
            new(Effects.StarShape(Colour(0xFFC933)).Scale(0.42f).Turn(z: 14).Move(-0.29f, 0.06f, 0.11f), 0.028f),
        ]) { Gloss = 0.5f };
    });

    public static readonly ModelRecipe Planet = Item.Nose("planet", () =>
    {
        var ball = Ball(default, 0.2f, Colour(0xFFB36B)).Paint((p, own) => Vector4.Lerp(own, Colour(0xEE7A52), Ramp(0.1f, 0.6f, MathF.Sin(p.Y * 34 + 0.8f))));
        var ring = Slab(default, 0.33f, 0.33f, 0.028f, Lemon).Cut(0.02f, Disc(default, 0.245f, 0.2f, 0.02f, Lemon)).Turn(x: 20);
        return new Model(new Part("Planet", new Lump(ball, 0.028f), new Lump(ring, 0.022f)) { Gloss = 0.5f }.Reshape(shape => shape.Turn(z: 12).Move(0, 0, 0.13f)));
    });

    /// <summary>A satellite worn as a bow tie.</summary>
    public static readonly ModelRecipe Satellite = Item.Chin("satellite", () =>
    {
        var (cell, seam) = (Colour(0x3F62D8), Colour(0xBFD4FF));
        var panel = Block(At(0.55f, 0, 0), At(0.29f, 0.2f, 0.035f), 0.03f, cell)
            .Paint((p, own) => Vector4.Lerp(own, seam, Ramp(0.022f, 0.008f, Math.Min(Math.Abs(p.Y), Math.Abs(Math.Abs(p.X - 0.55f) - 0.1f)))));
        var dish = Ball(At(0, -0.33f, 0.1f), At(0.17f, 0.1f, 0.17f), Coral).Cut(0.03f, Ball(At(0, -0.44f, 0.1f), At(0.17f, 0.13f, 0.17f), Rose));
        return new Model(new Part("Satellite",
            new Lump(panel.Turn(y: 9).Mirror(), 0.026f),
            new Lump(Capsule(At(0.1f, 0, 0), At(0.3f, 0, 0), 0.04f, White).Mirror(), 0.024f),
            new Lump(Block(At(0, 0, 0.03f), At(0.17f, 0.2f, 0.15f), 0.06f, Colour(0xFFC546)).Emboss(0.012f, p => MathF.Sin(p.X * 40 + p.Y * 23)), 0.03f),
            new Lump(dish, 0.026f),
            new Lump(Capsule(At(0, -0.3f, 0.1f), At(0, -0.49f, 0.1f), 0.022f, Coral), 0.016f),
            new Lump(Ball(At(0, -0.5f, 0.1f), 0.045f, Red), 0.018f)) { Gloss = 0.7f }.Reshape(shape => shape.Turn(z: -9).Move(0, -0.16f, 0.17f)));
    });

    /// <summary>Teeth made of coloured indicator lights.</summary>
    public static readonly ModelRecipe Signals = Item.Teeth("signals", () =>
    {
        var lamps = new[] { Red, Lemon, Colour(0x5BE08A), Colour(0x58C8FF), Pink }.Select((colour, i) => (Colour: colour, X: i - 2));
        return new Model(new Part("Lamps", [.. lamps.Select(lamp => new Lump(
            Block(At(lamp.X * 0.215f, 0.09f + 0.02f * lamp.X * lamp.X, -0.02f * lamp.X * lamp.X), At(0.098f, 0.25f, 0.08f), 0.06f, lamp.Colour), 0.032f))]) { Gloss = 0.9f, Glow = 0.55f });
    });

    public static readonly PictureRecipe Card = new Outfit(SkinPaint.Night, EyePaint.Galaxy, Saucer, Comet, Planet, Satellite, Signals).Card("traveller");
}
