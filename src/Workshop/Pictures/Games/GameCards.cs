namespace Workshop.Pictures.Games;

/// <summary>The pictures by which the player chooses a mini game, or goes home to a pet that needs him.</summary>
public static class GameCards
{
    private static readonly GameCard[] Games = [StairsCard.Card, DanceCard.Card, PlankCard.Card, NinjaCard.Card, BubbleCard.Card, SnakeCard.Card];
    private static readonly GameCard[] Needs = [NeedCards.Hungry, NeedCards.Dirty, NeedCards.Tired];

    public static IEnumerable<PictureRecipe> All => [.. Games.Select(game => game.Small), .. Games.Concat(Needs).Select(card => card.Wide)];
}
