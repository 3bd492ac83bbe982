using System.Numerics;
using Workshop.Clay;
using Workshop.Models;
using Workshop.Models.Cast;
using Workshop.Models.Props;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>A board full of bubbles; a group of red ones is about to pop.</summary>
internal static class BubbleCard
{
    private const float Row = 0.866f;

    private static readonly ModelRecipe[] Bubbles = [.. new uint[] { 0x3C86F5, 0xFFC21F, 0x55BE42, 0xFF8424, 0x9B5CEB, 0xFF7DB8, 0xFFFAF2 }.Select(Bubble)];
    private static readonly ModelRecipe Picked = Bubble(0xEE3B40);

    private static readonly ModelRecipe Halo = new("halo", () => new Model(new Part("Halo", 0.04f, Disc(default, 0.58f, 0.05f, 0.04f, Colour(0xFFD93A)).Turn(x: 90)) { Glow = 0.9f }));
    private static readonly ModelRecipe Tray = new("tray", () => new Model(new Part("Tray", 0.3f, Block(At(0, 0, -0.7f), At(12, 4, 0.1f), 0.05f, Colour(0x4C6FD6)))));

    public static readonly GameCard Card = new("bubblesmile", new Diorama(0, 0,
    [
        new Figure(Tray) { IsGround = true },
        .. from row in Enumerable.Range(-2, 5) from column in Enumerable.Range(-9, 15) from figure in Cell(column, row) select figure,
        new Figure(Effects.Star) { Place = At(-0.95f, 0.43f, 0.8f), Scale = 0.42f, IsGround = true },
        new Figure(Effects.Star) { Place = At(1.45f, -0.4f, 0.8f), Scale = 0.36f, Turn = At(0, 0, 20), IsGround = true },
    ])
    {
        Middle = At(0, 0, 0), Span = 3.3f, Above = 0,
    });

    /// <summary>A blushing ball that laughs.</summary>
    private static ModelRecipe Bubble(uint colour) => new($"bubble-{colour}", () =>
    {
        var ball = Ball(default, 0.5f, Colour(colour));
        return new Model(
        [
            new Part("Body", 0.05f, ball.Blushing(0.33f, -0.05f, 0.08f, Vector4.Lerp(Colour(colour), Palette.Red, 0.4f))) { Gloss = 0.9f },
            .. Eyes.On(ball, 0.17f, 0.1f, 0.13f),
            Mouth.On(ball, -0.08f, 0.18f, 0.16f, teeth: 0),
        ]);
    });

    private static IEnumerable<Figure> Cell(int column, int row)
    {
        var place = At(column + (row % 2 == 0 ? 0 : 0.5f), row * Row, 0);
        var isPicked = (row, column) is (1, -2 or -1 or 0) or (0, -1 or 0 or 1);
        if (isPicked)
            yield return new Figure(Halo) { Place = place + At(0, 0, 0.1f), IsGround = true };
        yield return new Figure(isPicked ? Picked : Bubbles[((column * 3 + row * 5) % Bubbles.Length + Bubbles.Length) % Bubbles.Length])
        {
            Place = place + At(0, 0, isPicked ? 0.25f : 0), Turn = At(0, 0, (column * 7 + row * 13) % 5 * 4 - 8),
        };
    }
}
