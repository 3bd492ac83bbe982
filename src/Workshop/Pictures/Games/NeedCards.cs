using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Creature;
using Workshop.Models.Foods;
using Workshop.Models.Props;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>Banners of the hungry, dirty and tired pet. While the pet is in one of these states, that banner replaces the game banner above the mini game list.</summary>
internal static class NeedCards
{
    private static readonly Vector3 Left = At(-1.6f, 0, 0), Aside = At(0, 8, 0);

    public static readonly GameCard Hungry = Card("satiety", (0xFFB59A, 0xFFE0C4), new() { ["Frown"] = 0.8f, ["BellyIn"] = 1, ["ArmsBelly"] = 1 },
        new Figure(Effects.Thought) { Place = At(3.1f, 5.4f, 0), Scale = 3.6f, IsGround = true },
        new Figure(Burger.Recipe) { Place = At(2.75f, 4.5f, 1), Scale = 0.72f, Turn = At(14, 20, 0), IsGround = true });

    public static readonly GameCard Dirty = Card("hygiene", (0x9FDDF2, 0xDDF6FA), new() { ["Frown"] = 0.7f, ["FeelersDown"] = 0.5f },
    [
        .. new (float X, float Y)[] { (-1.5f, 1.9f), (0.2f, 4.6f), (1.5f, 1.7f), (-0.4f, 1.1f) }.Select((spot, i) =>
            new Figure(Dirt.Recipes[i]) { Place = Vector3.Transform(Body.Front(spot.X, spot.Y), Matrix4x4.CreateRotationY(float.DegreesToRadians(Aside.Y))) + Left, Turn = Aside }),
        new Figure(Fly.Recipe) { Place = At(2.4f, 5.2f, 1.5f), Turn = At(0, -40, 10), Scale = 1.3f, IsGround = true },
        new Figure(Fly.Recipe) { Place = At(3.9f, 3.6f, 1), Turn = At(0, -60, -12), Scale = 1.1f, IsGround = true },
    ]);

    public static readonly GameCard Tired = Card("energy", (0x6C5FC9, 0xB9A6F2), new() { ["MouthRound"] = 0.8f, ["MouthOpen"] = 0.5f, ["Slump"] = 0.5f, ["ArmsDown"] = 0.5f },
        new Figure(Nightcap) { Place = At(0, 5.1f, 0) + Left, Scale = 1.1f, Turn = Aside },
        new Figure(Effects.SleepLetter) { Place = At(2.2f, 4.5f, 1), Scale = 1.1f, Turn = At(0, 0, -12), IsGround = true },
        new Figure(Effects.SleepLetter) { Place = At(3.5f, 5.7f, 1), Scale = 1.6f, Turn = At(0, 0, 10), IsGround = true });

    private static Dictionary<string, Vector3> Lids(float turn) => new() { ["LeftUpperLid"] = At(turn, 0, 0), ["RightUpperLid"] = At(turn, 0, 0) };

    private static ModelRecipe Nightcap => Models.Props.Things.Nightcap;

    /// <summary>Builds a banner of the pet with drooping eyelids. They droop furthest on the banner of the tired pet.</summary>
    private static GameCard Card(string name, (uint, uint) sky, Dictionary<string, float> poses, params IReadOnlyList<Figure> things) =>
        new(name, new Diorama(0, 0, [new Figure(Pet.Recipe) { Place = Left, Turn = Aside, Poses = poses, Joints = Lids(name == "energy" ? 55 : 18) }, .. things]) { Middle = At(0.4f, 3.4f, 0), Span = 6.8f, Above = 6, Sky = sky });
}
