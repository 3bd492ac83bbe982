using Nubbix.Game.Services.Monetization;
using Nubbix.Tests.Pet;
using Nubbix.UI.CrossPromo;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.Adverts;

public class CrossPromoTests
{
    private const string Other = """{"Title": "Other game", "PromoUrl": "https://example.org/other", "ImageUrl": ""}""";

    private static readonly (string, string)[] Promotions =
    [
        ("showPromoButton", "true"), ("showCrossPromoInter", "true"), ("showPromoAtMiniGamesScreen", "true"), ("crossPromoDataSet", $"[{Other}, {Other}]"),
        ("crossPromoMiniGameDataSet", $$"""[{"Index": 1, "CrossPromoData": {{Other}}}, {"Index": 3, "CrossPromoData": {{Other}}}, {"Index": 99, "CrossPromoData": {{Other}}}]"""),
        ("crossPromoPopupData", $$"""{"showTitleAtTop": true, "CrossPromoData": {{Other}}}"""), ("restrictedCrossPromoPlacements", """["never here"]"""),
    ];

    [Fact]
    public void Promoted_games_stand_among_the_others_and_lead_to_their_pages()
    {
        using var game = new PetGame(tuning: Promotions);
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        game.Host.Do(() => screens.Push<MiniGamesScreen>());
        game.Host.Run(1);
        var items = screens.Current!.Node.Find("Games")!.Children;
        Assert.Equal([1, 3, items.Count - 1], items.Index().Where(item => item.Item.Get<CrossPromoItem>() is not null).Select(item => item.Index));

        game.Host.Do(() => screens.Push<CrossPromoScreen>());
        game.Host.Run(1);
        game.Host.Click(screens.Current!.Node.GetInChildren<CrossPromoItem>().First().Rect.MiddleOnScreen);
        Assert.Equal(["https://example.org/other"], game.Resolve<Links>().Asked);
    }

    [Fact]
    public void Every_third_time_a_promotion_takes_an_adverts_place()
    {
        using var game = new PetGame(tuning: Promotions);
        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        game.Host.Run(1);
        // the home has asked once when it came
        Assert.Equal([false, true, false, false, false, true], new[] { "a", "b", "never here", "c", "d", "e" }.Select(placement =>
        {
            bool? isShown = null;
            game.Host.Do(() => game.Resolve<Waits>().Forget(async () => isShown = await game.Resolve<IAdsMonetizationService>().TryShowInterstitial(placement)));
            game.Host.Run(1);
            if (modals.Current is CrossPromoModal)
                game.Host.Game.Input.Press(Key.Back);
            game.Host.Run(1);
            return isShown;
        }));
        Assert.Null(modals.Current);
    }

    [Fact]
    public void Without_promotions_there_is_nothing_of_them()
    {
        using var game = new PetGame();
        Assert.False(game.Home.Root.Find("Care")!.Find("Side panel")!.Find("Entries")!.Find("Promotions")!.IsActive);
        Assert.Empty(game.Resolve<Links>().Asked);
    }
}
