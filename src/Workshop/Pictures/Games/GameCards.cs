using Workshop.Pictures.Kit;

namespace Workshop.Pictures.Games;

/// <summary>The pictures of the mini game list: a card for each game, and banners for the pet's needs.</summary>
public static class GameCards
{
    private static readonly GameCard[] Games = [StairsCard.Card, DanceCard.Card, PlankCard.Card, NinjaCard.Card, BubbleCard.Card, SnakeCard.Card];
    private static readonly GameCard[] Needs = [NeedCards.Hungry, NeedCards.Dirty, NeedCards.Tired];

    public static IEnumerable<PictureRecipe> All => [Ground, .. Games.SelectMany(game => new[] { game.Small, game.Square }), .. Games.Concat(Needs).Select(card => card.Wide)];

    /// <summary>The background: a gradient from lilac to peach, stretched over the screen.</summary>
    private static PictureRecipe Ground => new("games/ground", () => Picture.Paint(8, 320, canvas => Picture.Fade(canvas, 320, 0xDCCBFF, 0xFFE3D6)));
}
