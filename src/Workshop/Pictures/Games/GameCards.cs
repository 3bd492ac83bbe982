using Workshop.Pictures.Kit;

namespace Workshop.Pictures.Games;

/// <summary>The pictures by which the player chooses a mini game, or goes home to a pet that needs him.</summary>
public static class GameCards
{
    private static readonly GameCard[] Games = [StairsCard.Card, DanceCard.Card, PlankCard.Card, NinjaCard.Card, BubbleCard.Card, SnakeCard.Card];
    private static readonly GameCard[] Needs = [NeedCards.Hungry, NeedCards.Dirty, NeedCards.Tired];

    public static IEnumerable<PictureRecipe> All => [Ground, .. Games.SelectMany(game => new[] { game.Small, game.Square }), .. Games.Concat(Needs).Select(card => card.Wide)];

    /// <summary>From lilac to peach, to be stretched over the screen.</summary>
    private static PictureRecipe Ground => new("games/ground", () => Picture.Paint(8, 320, canvas => Picture.Fade(canvas, 320, 0xDCCBFF, 0xFFE3D6)));
}
