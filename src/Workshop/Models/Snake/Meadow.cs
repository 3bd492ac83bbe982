using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Snake;

/// <summary>The picnic meadow of the snake game. All models stand on y = 0.</summary>
public static class Meadow
{
    private static readonly Vector4 Grass = Colour(0x7CCB52), DeepGrass = Colour(0x4FA845), FreshGrass = Colour(0x9BDD66);

    public static readonly ModelRecipe Ground = new("snake/meadow", () => new Model(new Part("Meadow", new Lump(
        Block(At(0, -0.5f, 0), At(14, 0.5f, 24), 0.1f, Grass)
            .Paint((point, own) => Vector4.Lerp(own, FreshGrass, 0.5f + 0.5f * MathF.Sin(point.X * 0.7f + MathF.Sin(point.Z * 0.5f) * 1.5f))),
        At(0.5f, 0.25f, 0.5f))) { Gloss = 0.05f }));

    public static readonly ModelRecipe Bush = new("snake/bush", () => new Model(new Part("Bush", 0.12f, Shape.Join(0.2f,
        Ball(At(0, 0.6f, 0), 0.85f, DeepGrass), Ball(At(0.85f, 0.4f, 0.1f), 0.62f, DeepGrass),
        Ball(At(-0.85f, 0.42f, 0.05f), 0.66f, DeepGrass), Ball(At(0.2f, 0.35f, 0.6f), 0.6f, DeepGrass))
        .Paint((point, own) => Vector4.Lerp(own, Colour(0x8AD65C), Ramp(0.2f, 1.4f, point.Y)))) { Gloss = 0.15f }));

    public static readonly ModelRecipe Daisy = Flower("daisy", White, Honey), PinkDaisy = Flower("daisy-pink", Colour(0xFF7FB4), Lemon),
        VioletDaisy = Flower("daisy-violet", Colour(0x9A78F2), Lemon);

    public static readonly ModelRecipe Basket = new("snake/basket", () =>
    {
        var (straw, dark) = (Colour(0xE8B06A), Colour(0xD99A55));
        return new Model(new Part("Basket",
        [
            .. Enumerable.Range(0, 5).Select(coil => new Lump(Ring(At(0, 0.16f + coil * 0.25f, 0), 0.95f + 0.06f * coil, 0.155f, coil % 2 == 0 ? straw : dark), 0.1f)),
            new Lump(Disc(At(0, 0.6f, 0), 0.95f, 0.5f, 0.1f, Crust), 0.2f),
            new Lump(Rope(0.11f, dark, At(-1.12f, 1.1f, 0), At(-0.9f, 2.0f, 0), At(0, 2.4f, 0), At(0.9f, 2.0f, 0), At(1.12f, 1.1f, 0)), 0.07f),
            new Lump(Ring(At(0, 1.25f, 0), 1.08f, 0.17f, White).Emboss(0.05f, point => MathF.Sin(9 * MathF.Atan2(point.X, point.Z))), 0.06f),
        ]) { Gloss = 0.2f });
    });

    /// <summary>A flower with a tuft of grass beside it.</summary>
    private static ModelRecipe Flower(string name, Vector4 petal, Vector4 heart) => new($"snake/{name}", () => new Model(new Part("Flower",
        new Lump(Shape.Join(0.02f, [.. Enumerable.Range(0, 7).Select(leaf => Ball(At(0, 0.3f, 0.16f), At(0.075f, 0.045f, 0.13f), petal).Turn(y: leaf * 51.4f))]), 0.03f),
        new Lump(Ball(At(0, 0.33f, 0), At(0.1f, 0.06f, 0.1f), heart), 0.03f),
        new Lump(Capsule(default, At(0, 0.28f, 0), 0.035f, DeepGrass), 0.03f),
        new Lump(Shape.Join(0.04f, [.. Enumerable.Range(-2, 5).Select(blade =>
            Capsule(At(blade * 0.04f, 0, 0), At(blade * 0.11f, 0.27f - 0.04f * Math.Abs(blade), 0.03f * (blade % 2)), 0.05f, 0.016f, Colour(0x5DB548)))]).Move(0.25f, 0, 0.2f), 0.035f))
        { Gloss = 0.2f }) { OcclusionReach = 0.3f });
}
