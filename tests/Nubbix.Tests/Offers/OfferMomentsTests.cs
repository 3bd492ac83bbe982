/*
 * Checks when the game opens offers by itself: after idle time at home, after adverts and other
 * signals, and after purchases. The tests let game time pass and watch the offer navigator through
 * `IsOffered`; `SeesOffer` adds moving between care screens. Several games in a test share one
 * folder, so a later game counts as a later session of the same player.
 */
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Store;
using Nubbix.UI.Offers;
using Nubbix.UI.Rewards;
using Nubbix.UI.Subscription;

namespace Nubbix.Tests.Offers;

/// <summary>Tests when offers appear without the player asking for them.</summary>
public sealed class OfferMomentsTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Automatic_offers_need_a_later_session_and_adverts_on_and_an_idle_player(bool hasAdverts)
    {
        // The first session has to end before the second opens the same folder. Even 15 minutes of
        // play must not bring an offer here.
        using (var first = new PetGame(_folder.Path, hasAdverts: hasAdverts))
            Assert.False(SeesOffer(first, new Player(first), minutes: 15));

        using var second = new PetGame(_folder.Path, hasAdverts: hasAdverts);
        var player = new Player(second);
        // no offer interrupts a care screen
        player.GoTo("Satiety");
        Assert.False(IsOffered(second, 60));
        player.ComeHome();
        // The same minute that passed quietly on the care screen now brings an offer, provided
        // that adverts are on.
        Assert.Equal(hasAdverts, IsOffered(second, 60));
        if (!hasAdverts)
            return;
        second.Host.Run(1);
        // Dismisses the offer; the next five minutes must then stay free of others.
        second.Host.Game.Input.Press(Key.Back);
        second.Host.Run(1);
        Assert.False(SeesOffer(second, player, minutes: 5));
    }

    /// <summary>
    /// Records the calls in order. It implements the interfaces for adverts and context changes but
    /// none for the end of the tutorial, so that signal must leave no entry.
    /// </summary>
    private sealed class Listener : IOfferPresenter, IInterShownListener, IContextChangeListener
    {
        public List<string> Calls { get; } = [];

        public void Initialize() => Calls.Add("start");
        public void HandelInterShown(int showsCount) => Calls.Add($"advert {showsCount}");
        public void HandleContextChange(int changesCount) => Calls.Add($"change {changesCount}");
    }

    [Fact]
    public void The_old_service_calls_only_the_listener_interfaces_that_a_presenter_implements()
    {
        var (listener, log) = (new Listener(), new Log());
        var signals = new SignalBus(log, new Lifetime());
        new OldInAppMonetizationService(signals, [listener]).Bootstrap();
        signals.Fire(new InterShownSignal(2));
        signals.Fire<GameFlowTutorialCompleted>();
        signals.Fire(new GameContextChange(7));
        Assert.Equal(["start", "advert 2", "change 7"], listener.Calls);
    }

    [Fact]
    public void A_purchase_does_not_hold_back_the_automatic_offers()
    {
        // An empty first session, because automatic offers don't appear before the second.
        new PetGame(_folder.Path).Dispose();
        using var customer = new Customer(_folder.Path, hasAdverts: true);
        Assert.True(customer.Buy("AdsOffer"));
        Assert.True(IsOffered(customer.Game, 60));
    }

    [Fact]
    public void The_subscription_is_offered_after_the_goods_of_every_second_purchase()
    {
        using var customer = new Customer(_folder.Path, tuning: [("subModalAfterInAppPurchase", "true")]);
        var offers = customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers);
        // The first purchase brings no subscription offer; the second, made in the food offer
        // below, does.
        Assert.True(customer.Buy("FoodSetSmall"));
        Assert.False(IsOffered(customer.Game, 5));

        customer.Host.Do(() => offers.Push<SetModal>(SetModal.GetContextDecorator(OfferType.Food)));
        customer.Host.Run(1);
        customer.Host.Click(offers.Current!.Node.GetInChildren<Button>().Single(button => button.Node.Name == "FoodSetSmall").Rect.MiddleOnScreen);
        customer.Host.Run(1);
        customer.Answer("store/buy");
        // The bought goods are presented first, and the subscription may follow only after they
        // are taken.
        Assert.IsType<PresenterScreen>(offers.Current);
        customer.Game.TakeGifts();
        Assert.True(customer.Host.RunUntil(() => offers.Current is SubscriptionModal, 5));
    }

    /// <summary>Cycles through the care screens and returns whether an offer appeared.</summary>
    private static bool SeesOffer(PetGame game, Player player, int minutes)
    {
        // A round waits up to 25 seconds on a care screen and up to 30 at home. It stops at the
        // first offer and leaves it open.
        for (var minute = 0; minute < minutes; minute++)
        {
            player.GoTo(minute % 2 == 0 ? "Satiety" : "Energy");
            if (IsOffered(game, 25))
                return true;
            player.ComeHome();
            if (IsOffered(game, 30))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Lets up to `seconds` of game time pass in steps of 0.1 seconds and stops early once an offer
    /// screen is open.
    /// </summary>
    private static bool IsOffered(PetGame game, double seconds) =>
        game.Host.RunUntil(() => game.Resolve<StackNavigator>(NavigatorId.RootOffers).Current is OfferScreen, seconds, frame: 0.1f);
}
