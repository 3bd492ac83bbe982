using Workshop.Clay;
using Workshop.Models.Bubbles;
using Workshop.Models.Props;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>The bubble game's card: a full board with a group of red bubbles selected.</summary>
internal static class BubbleCard
{
    private const float Row = 0.866f;

    private static readonly ModelRecipe[] Bubbles = [.. Bubble.All.Where(bubble => bubble.Key != "Red").Select(bubble => bubble.Value.Awake)];
    private static readonly ModelRecipe Picked = Bubble.All["Red"].Awake;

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
