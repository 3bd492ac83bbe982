using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Workshop.Clay;
using Workshop.Models.Props;
using Workshop.Pictures;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Wardrobe;

/// <summary>The items of the night watch outfit.</summary>
public static class NightWatch
{
    /// <summary>An owl with one eye open and one closed.</summary>
    public static readonly ModelRecipe Owl = Item.Hat("owl", () =>
    {
        var (feather, wing, light) = (Colour(0x9A6BC9), Colour(0x7A4CAE), Colour(0xFFE7C8));
        var ears = Capsule(At(0.4f, 1.2f, 0.1f), At(0.62f, 1.66f, 0.08f), 0.2f, 0.05f, feather).Mirror();
        var body = Ball(At(0, 0.55f, 0), At(0.82f, 0.93f, 0.7f), feather).Join(0.1f, ears)
            .Paint((p, own) => p.Z > 0 ? Vector4.Lerp(own, light, Ramp(1.05f, 0.95f, new Vector2(p.X / 0.5f, (p.Y - 0.2f) / 0.55f).Length())) : own);
        var (open, shut) = (At(-0.28f, 0.92f, 0.56f), At(0.28f, 0.92f, 0.56f));
        (float X, float Y)[] speckles = [(-0.2f, 0.36f), (0, 0.36f), (0.2f, 0.36f), (-0.1f, 0.14f), (0.1f, 0.14f)];
        return new Model(new Part("Owl",
        [
            new(body, 0.06f),
            new(Ball(At(0.28f, 0.92f, 0.47f), At(0.34f, 0.34f, 0.16f), light).Mirror(), 0.05f),
            .. Item.Eye(open, 0.2f, Lemon),
            new(Ball(shut, 0.2f, wing), 0.045f),
            new(Rope(0.026f, Ink, [.. Enumerable.Range(-2, 5).Select(i => shut + At(i * 0.075f, -0.05f + 0.014f * i * i, 0.2f - 0.012f * i * i))]), 0.02f),
            new(Capsule(At(0, 0.84f, 0.66f), At(0, 0.7f, 0.76f), 0.1f, 0.03f, Orange), 0.03f),
            new(Ball(default, At(0.2f, 0.5f, 0.4f), wing).Turn(z: 10).Move(0.74f, 0.5f, 0.02f).Mirror(), 0.055f),
            .. speckles.Select(at => new Lump(Speckle(at.X, at.Y), 0.02f)),
            new(Shape.Join(0.03f, [.. Enumerable.Range(-1, 3).Select(i => Ball(At(0.3f + i * 0.1f, -0.1f, 0.62f), At(0.075f, 0.08f, 0.13f), Orange))]).Mirror(), 0.036f),
        ]) { Gloss = 0.15f });

        // a V-shaped mark on the curved surface of the owl's breast
        static Shape Speckle(float x, float y) => Rope(0.022f, Honey, At(-0.06f, 0.04f, 0), At(0, -0.02f, 0.01f), At(0.06f, 0.04f, 0))
            .Move(x, y, 0.7f * MathF.Sqrt(1 - x * x / 0.67f - (y - 0.55f) * (y - 0.55f) / 0.865f));
    });

    /// <summary>Brows shaped like crescent moons, which glow slightly in the dark.</summary>
    public static readonly IReadOnlyList<ModelRecipe> Moon = Item.Brows("moon", () => new Part("Brow",
        new Lump(Rope(Colour(0xFFD34A), new(-0.43f, -0.08f, 0.02f, 0.025f), new(-0.26f, 0.06f, 0.06f, 0.09f), new(0, 0.13f, 0.08f, 0.135f), new(0.26f, 0.06f, 0.06f, 0.09f), new(0.43f, -0.08f, 0.02f, 0.025f)), 0.03f),
        new Lump(Effects.StarShape(White).Scale(0.2f).Turn(z: 20).Move(0.36f, 0.24f, 0.02f), 0.018f)) { Gloss = 0.5f, Glow = 0.35f });

    /// <summary>A glowing firefly worn as a nose.</summary>
    public static readonly ModelRecipe Firefly = Item.Nose("firefly", () =>
    {
        var wings = Slab(At(0.14f, 0, 0), 0.15f, 0.085f, 0.02f, Colour(0xDDF1FF)).Turn(x: 75).Turn(z: -28).Move(0.08f, 0.07f, 0.09f).Mirror();
        var light = Ball(At(0, -0.08f, 0.14f), At(0.2f, 0.2f, 0.19f), Colour(0xFFE45C)).Paint((p, own) => Vector4.Lerp(own, Colour(0xFFB43A), Ramp(-0.02f, 0.1f, p.Y)));
        return new Model(
            new Part("Fly",
            [
                new(Ball(At(0, 0.16f, 0.12f), At(0.14f, 0.12f, 0.12f), Colour(0x5B3F9E)), 0.026f),
                new(wings, 0.022f),
                .. new[] { -0.055f, 0.055f }.SelectMany(x => Item.Eye(At(x, 0.185f, 0.21f), 0.045f)),
            ]) { Gloss = 0.5f },
            new Part("Light", 0.028f, light) { Gloss = 0.6f, Glow = 0.75f });
    });

    /// <summary>A lantern that hangs from a button.</summary>
    public static readonly ModelRecipe Lantern = Item.Chin("lantern", () =>
    {
        var iron = Colour(0x4B3F7E);
        var roof = Capsule(At(0, -0.2f, 0.2f), At(0, -0.34f, 0.2f), 0.05f, 0.27f, iron).Within(0.02f, Block(At(0, 0.66f, 0.2f), At(1, 1, 1), 0.02f, iron));
        var bars = Item.Around(6, 0.205f, first: 0.5f).Select(at => Capsule(at + At(0, -0.36f, 0.2f), at + At(0, -0.78f, 0.2f), 0.022f, iron));
        return new Model(
            new Part("Iron",
                new Lump(Slab(default, 0.12f, 0.12f, 0.04f, Coral).Turn(x: 90).Move(0, 0.02f, 0.1f), 0.028f),
                new Lump(Ring(default, 0.14f, 0.027f, iron).Turn(x: 90).Move(0, -0.1f, 0.14f), 0.022f),
                new Lump(roof, 0.035f),
                new Lump(Disc(At(0, -0.8f, 0.2f), 0.25f, 0.045f, 0.03f, iron), 0.03f),
                new Lump(Shape.Join(0.001f, [.. bars]), 0.022f)) { Gloss = 0.6f },
            new Part("Light", 0.038f, Capsule(At(0, -0.5f, 0.2f), At(0, -0.64f, 0.2f), 0.175f, Colour(0xFFDB5A))) { Gloss = 0.4f, Glow = 0.85f });
    });

    /// <summary>Teeth with a colourful dental brace.</summary>
    public static readonly ModelRecipe Brace = Item.Teeth("brace", () =>
    {
        (float X, Vector4 Colour)[] teeth = [(-0.36f, Pink), (-0.12f, Lemon), (0.12f, Sky), (0.36f, Mint)];
        return new Model(new Part("Brace",
        [
            .. teeth.Select(tooth => new Lump(Block(Row(tooth.X) + At(0, 0.06f, 0), At(0.112f, 0.26f, 0.07f), 0.05f, White), 0.034f)),
            new(Rope(0.018f, Colour(0xB9BED6), [.. Enumerable.Range(-4, 9).Select(i => Row(i * 0.11f) + At(0, -0.07f, 0.085f))]), 0.018f),
            .. teeth.Select(tooth => new Lump(Block(Row(tooth.X) + At(0, -0.07f, 0.09f), At(0.045f, 0.045f, 0.025f), 0.015f, tooth.Colour), 0.018f)),
        ]) { Gloss = 0.9f });

        static Vector3 Row(float x) => At(x, 0.01f + 0.25f * x * x, -0.25f * x * x);
    });

    public static readonly PictureRecipe Card = new Outfit(SkinPaint.Pyjamas, EyePaint.Moon, Owl, Moon, Firefly, Lantern, Brace).Card("nightwatch");
}
