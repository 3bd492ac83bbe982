using System.Numerics;
using Workshop.Clay;
using Workshop.Models;
using Workshop.Models.Cast;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>The plank game's card: three friends on a plank between two roofs.</summary>
internal static class PlankCard
{
    private static readonly ModelRecipe Board = new("board", () => new Model(new Part("Board",
        new Lump(Block(At(0, -0.15f, 0), At(0.95f, 0.15f, 5.2f), 0.1f, Colour(0xE9A566)), At(0.12f, 0.1f, 0.4f)),
        new Lump(Block(At(0, -0.15f, 4.9f), At(1, 0.18f, 0.4f), 0.1f, Palette.Red), 0.08f),
        new Lump(Block(At(0, -0.15f, -4.9f), At(1, 0.18f, 0.4f), 0.1f, Palette.Red), 0.08f)) { Gloss = 0.3f }));

    private static readonly ModelRecipe Coral = Tower("coral", 0xFF8C86), Teal = Tower("teal", 0x4FC9C4), Blue = Tower("blue", 0x9DB4FF);

    public static readonly GameCard Card = new("plank", new Diorama(0, 0,
        new Figure(Teal) { Place = At(-4.9f, -0.35f, -5.6f) },
        new Figure(Coral) { Place = At(4.9f, -0.35f, 4.4f) },
        new Figure(Blue) { Place = At(7.5f, -3.4f, -7.5f) },
        new Figure(Blue) { Place = At(-11, -4.2f, 0) },
        new Figure(Board) { Turn = At(0, 45, 0) },
        new Figure(Plumbus.Recipe) { Place = At(-2.2f, 0, -2.2f), Turn = At(0, 20, -4), Joints = DanceCard.Arms(30, 30) },
        new Figure(Dino.Recipe) { Place = At(-0.4f, 0, -0.4f), Turn = At(0, 25, 4), Joints = DanceCard.Arms(40, 20) },
        new Figure(Peppy.Recipe) { Place = At(1.7f, 0, 1.7f), Scale = 1.15f, Turn = At(0, 18, -4), Joints = DanceCard.Arms(70, 50) })
    {
        Middle = At(0, 1.05f, 0), Span = 6.2f, Above = 26, Sky = (0xC8C3FA, 0xDDD8FF),
    });

    /// <summary>A building with its roof at y = 0.</summary>
    private static ModelRecipe Tower(string name, uint paint) => new(name, () => new Model(
        new Part("Walls", 0.3f, Block(At(0, -6, 0), At(2.8f, 6, 2.8f), 0.3f, Colour(paint))) { Gloss = 0.2f },
        new Part("Roof", 0.16f, Block(At(0, -0.2f, 0), At(3.1f, 0.3f, 3.1f), 0.2f, Palette.Cream)) { Gloss = 0.2f },
        new Part("Rings", Circle(1.9f, 0.14f, Palette.White), Circle(1.35f, 0.18f, Palette.Coral), Circle(0.75f, 0.22f, Palette.Lemon)),
        new Part("Windows", [.. new[] { -1.35f, 1.35f }.SelectMany(x => new Lump[]
        {
            new(Block(At(x, -2.3f, 2.8f), At(0.85f, 0.95f, 0.15f), 0.12f, Palette.White), 0.1f),
            new(Block(At(x, -2.3f, 2.85f), At(0.62f, 0.72f, 0.15f), 0.1f, Palette.Sky), 0.1f),
        })]) { Gloss = 0.5f }));

    private static Lump Circle(float radius, float top, Vector4 colour) => new(Disc(At(0, top - 0.1f, 0), radius, 0.1f, 0.04f, colour), At(0.1f, 0.05f, 0.1f));
}
