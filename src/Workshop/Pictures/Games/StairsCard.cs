using Workshop.Clay;
using Workshop.Models;
using Workshop.Models.Creature;
using Workshop.Models.Foods;
using Workshop.Models.Props;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>The stairs game's card: the pet jumping on stairs of iced cake.</summary>
internal static class StairsCard
{
    private static readonly ModelRecipe Step = new("step", () =>
    {
        var drips = Enumerable.Range(-7, 15).Select(i => Capsule(At(i * 0.8f, 1.3f, 1.05f), At(i * 0.8f, 0.95f - 0.3f * ((i * 5 + 40) % 7 / 6f), 1.1f), 0.3f, 0.26f, Palette.White));
        return new Model(
            new Part("Cake", 0.2f, Block(At(0, 0.6f, 0), At(5.8f, 0.8f, 1), 0.3f, Colour(0xF8709A))) { Gloss = 0.2f },
            new Part("Icing", 0.1f, Shape.Join(0.25f, [Block(At(0, 1.45f, 0), At(5.9f, 0.28f, 1.12f), 0.25f, Palette.White), .. drips])) { Gloss = 0.4f });
    });

    private static readonly ModelRecipe Cloud = new("cloud", () => new Model(new Part("Cloud", 0.2f, Shape.Join(0.3f,
        Ball(At(0, 0.4f, 0), 1.5f, Palette.White), Ball(At(-1.6f, 0, 0.2f), 1.1f, Palette.White), Ball(At(1.7f, 0.1f, 0.1f), 1.2f, Palette.White), Ball(At(0.6f, -0.3f, 0.9f), 1, Palette.White))) { Glow = 0.3f }));

    public static readonly GameCard Card = new("stairmaster", new Diorama(0, 0,
        new Figure(Cloud) { Place = At(-8, 5.4f, -8), IsGround = true },
        new Figure(Cloud) { Place = At(8.6f, 3.2f, -8), IsGround = true },
        new Figure(Cloud) { Place = At(-9.5f, -0.4f, -2), Scale = 1.3f, IsGround = true },
        new Figure(Step) { Place = At(0, -1.7f, 0), IsGround = true },
        new Figure(Step) { Place = At(0, 0.1f, -2.1f), IsGround = true },
        new Figure(Step) { Place = At(0, 1.9f, -4.2f), IsGround = true },
        new Figure(Step) { Place = At(0, 3.7f, -6.3f), IsGround = true },
        new Figure(Apple.Recipe) { Place = At(-3.6f, 3.6f, -3.7f), Scale = 0.8f, Turn = At(0, 0, -12) },
        new Figure(Effects.Star) { Place = At(3.9f, 4.6f, -3.6f), Scale = 2.1f, Turn = At(0, 0, 12) },
        new Figure(Effects.Star) { Place = At(4.4f, 1.2f, -0.4f), Scale = 1.5f, Turn = At(0, 0, -14) },
        new Figure(Pet.Recipe)
        {
            Place = At(0, 0.4f, 0.5f), Scale = 0.88f, Turn = At(0, 0, 3),
            Poses = new Dictionary<string, float> { ["ArmsUp"] = 1, ["MouthOpen"] = 0.9f, ["Smile"] = 1, ["CheeksUp"] = 0.6f, ["FeelersUp"] = 0.6f },
        })
    {
        Middle = At(0, 3.1f, 0), Span = 6.6f, Above = 10, Sky = (0x8FD2F7, 0xE2F4FF),
    });
}
