/*
 * Runs cross promotion inside a complete headless game: promotions arrive as tuning strings, the
 * host advances simulated time, and results are read from the node tree, the navigators and the
 * recorded links. Three tests share one tuning set, and the last runs without it to cover the
 * defaults. Each test builds its own PetGame, since shown promotions and requested interstitials
 * change what comes next.
 */
using Nubbix.Game.Services.Monetization;
using Nubbix.Tests.Pet;
using Nubbix.UI.CrossPromo;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.Adverts;

public class CrossPromoTests
{
    private const string Other = """{"Title": "Other game", "PromoUrl": "https://example.org/other", "ImageUrl": ""}""";

    /// <summary>
    /// The values are JSON text, as tuning is passed by string. Index 99 lies far beyond the list
    /// of mini games on purpose.
    /// </summary>
    private static readonly (string, string)[] Promotions =
    [
        ("showPromoButton", "true"), ("showCrossPromoInter", "true"), ("showPromoAtMiniGamesScreen", "true"), ("crossPromoDataSet", $"[{Other}, {Other}]"),
        ("crossPromoMiniGameDataSet", $$"""[{"Index": 1, "CrossPromoData": {{Other}}}, {"Index": 3, "CrossPromoData": {{Other}}}, {"Index": 99, "CrossPromoData": {{Other}}}]"""),
        ("crossPromoPopupData", $$"""{"showTitleAtTop": true, "CrossPromoData": {{Other}}}"""), ("restrictedCrossPromoPlacements", """["never here"]"""),
    ];

    [Fact]
    public void Promoted_games_are_listed_among_the_mini_games_and_open_their_links()
    {
        using var game = new PetGame(tuning: Promotions);
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        game.Host.Do(() => screens.Push<MiniGamesScreen>());
        game.Host.Run(1);
        var items = screens.Current!.Node.Find("Games")!.Children;
        // Index() pairs each child with its position. Tuned indexes 1 and 3 are kept, while 99 is
        // expected to end up as the last child.
        Assert.Equal([1, 3, items.Count - 1], items.Index().Where(item => item.Item.Get<CrossPromoItem>() is not null).Select(item => item.Index));

        game.Host.Do(() => screens.Push<CrossPromoScreen>());
        game.Host.Run(1);
        var item = screens.Current!.Node.GetInChildren<CrossPromoItem>().First();
        Assert.Equal("Other game", item.Node.Find("Title")!.Get<Label>()!.Text);
        game.Host.Click(item.Rect.MiddleOnScreen);
        Assert.Equal(["https://example.org/other"], game.Resolve<Links>().Asked);
    }

    [Fact]
    public void A_promotion_replaces_every_third_interstitial()
    {
        using var game = new PetGame(tuning: Promotions);
        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        game.Host.Run(1);
        // the home scene has already requested one interstitial, which counts towards the interval between promotions
        Assert.Equal([false, true, false, false, false, true], new[] { "a", "b", "never here", "c", "d", "e" }.Select(placement =>
        {
            // Null marks a call that hasn't finished, so a hanging request can't pass for false.
            // Counting the home request as first, "a" is second and "b" third, hence true. The
            // restricted placement isn't counted, so "c", "d" and "e" form the next three.
            bool? isShown = null;
            game.Host.Do(() => game.Resolve<Waits>().Forget(async () => isShown = await game.Resolve<IAdsMonetizationService>().TryShowInterstitial(placement)));
            game.Host.Run(1);
            // An open promotion would still occupy the queue at the next placement, so it is
            // closed before going on.
            if (modals.Current is CrossPromoModal)
                game.Host.Game.Input.Press(Key.Back);
            game.Host.Run(1);
            return isShown;
        }));
        Assert.Null(modals.Current);
    }

    [Fact]
    public void The_close_button_of_the_promotion_appears_after_its_delay()
    {
        using var game = new PetGame(tuning: [.. Promotions, ("crossPromoCloseButtonDelay", "5")]);
        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        game.Host.Do(() => modals.Enqueue<CrossPromoModal>());
        // At 4.5 seconds the delay of 5 hasn't passed and Back must do nothing. The next second
        // brings the total to 5.5, where Back closes the modal.
        game.Host.Run(4.5);
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(1);
        Assert.IsType<CrossPromoModal>(modals.Current);
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(1);
        Assert.Null(modals.Current);
    }

    [Fact]
    public void Without_promotions_their_button_is_hidden_and_no_link_is_opened()
    {
        using var game = new PetGame();
        Assert.False(game.Home.Root.Find("Care")!.Find("Side panel")!.Find("Entries")!.Find("Promotions")!.IsActive);
        Assert.Empty(game.Resolve<Links>().Asked);
    }
}
