/*
 * Drives a simulated game through the unlucky cases of buying: clicks in quick succession,
 * payments that arrive late or behind another screen, damaged saved data and odd tuning. A test
 * acts through a Customer on a temporary folder, lets the game's time pass with Host.Run or
 * Host.Skip, and then reads the current screen of a navigator or the player's stock. Tests about a
 * restart dispose the first Customer before they start a second on the same folder, which is how
 * saved state passes from one to the other.
 */
using Corvadel.InApp;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Ads;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers.Appliers;
using Nubbix.Services.Saving;
using Nubbix.Tests.EggRoom;
using Nubbix.UI.Adverts;
using Nubbix.UI.Debug;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Offers;
using Nubbix.UI.Shop;
using Nubbix.UI.Store;

namespace Nubbix.Tests.Store;

/// <summary>Checks that the store copes with double clicks, late purchases, damaged files and invalid tuning.</summary>
public sealed class MishapTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no case sees the saved data
    /// of another.
    /// </summary>
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// The last number is the time in seconds during which a second click must have no effect. The
    /// test clicks two frames before it ends, for example after 0.4 - 2/60 = 0.367 seconds, at the
    /// place where the store sheet may already lie. The sheet must still be open afterwards,
    /// neither confirmed nor closed.
    /// </summary>
    [Theory]
    [InlineData(OfferPlacement.FoodManual, "FoodSetLarge", 0.4)]
    [InlineData(OfferPlacement.PlayWall, "Buy", 0.4)]
    [InlineData(OfferPlacement.GiftButton, "Price", 0.5)]
    public void A_double_click_on_a_price_buys_nothing(OfferPlacement moment, string button, double gap)
    {
        using var customer = new Customer(_folder.Path);
        var place = ButtonOf(Offer(customer, moment)!, button).Rect.MiddleOnScreen;
        customer.Host.Click(place);
        customer.Host.Run(gap - 2 / 60.0);
        customer.Host.Click(place);
        customer.Host.Run(2);
        Assert.IsType<StoreSheet>(customer.Game.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current);
    }

    /// <summary>
    /// The offer with its price button lies behind the video. If the second click on the stop
    /// button reached it, a store sheet would be open among the alerts at the end.
    /// </summary>
    [Fact]
    public void A_double_click_on_the_stop_button_of_a_video_presses_nothing_behind_it()
    {
        using var customer = new Customer(_folder.Path, change: Practice);
        customer.Host.Click(ButtonOf(Offer(customer, OfferPlacement.FoodManual)!, "Video").Rect.MiddleOnScreen);
        customer.Host.Run(2);
        var stop = ButtonOf(customer.Game.Resolve<QueueNavigator>(NavigatorId.RootAdverts).Current!, "Stop").Rect.MiddleOnScreen;
        customer.Host.Click(stop);
        customer.Host.Run(0.35);
        customer.Host.Click(stop);
        customer.Host.Run(2);
        Assert.Null(customer.Game.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_countdown_runs_from_the_third_egg(bool inEggRoom)
    {
        using var customer = new Customer(_folder.Path, change: Practice);
        var game = customer.Game;
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        Node card;
        if (inEggRoom)
            card = new EggOpener(game).Room!.Root.GetInChildren<EggsOfferButton>().Single().Node;
        else
        {
            game.Host.Do(() => ShopScreen.Open(screens, ""));
            game.Host.Run(1.5);
            card = screens.Current!.Node.GetInChildren<RandomEgg>().Single().Node;
        }
        for (var egg = 1; egg <= 3; egg++)
        {
            // The 20 hours separate the two possible starts of the countdown: from the third egg
            // almost 24 hours remain, which gives the expected 23:59, but from the first egg only
            // about four would.
            if (egg == 3)
                game.Host.Skip(TimeSpan.FromHours(20));
            game.Host.Click(card.GetInChildren<Button>().First().Rect.MiddleOnScreen);
            // Twelve seconds leave time for the practice video to play to its end before the gift
            // is taken.
            game.Host.Run(12);
            game.TakeGifts();
            game.Host.Run(1);
        }
        Assert.Equal(0, game.Resolve<RandomEggs>().Left);
        Assert.Matches("23:59", Texts(card));
    }

    [Fact]
    public void A_deferred_purchase_of_a_look_that_is_owned_by_then_gives_another_look()
    {
        using (var customer = new Customer(_folder.Path, change: container => container.Single<DebugPanel>()))
        {
            // The payment for the look stays open here, so the same look can still be bought
            // through another offer. When the deferred payment is delivered at the next start, the
            // player owns that look already and must get a second one.
            customer.Buy("ChestWhole", "store/PayLater", new ChestOfferApplier.Args("captain_chest"));
            customer.Host.Game.Input.Press(Key.Back);
            customer.Host.Run(1);
            Assert.True(customer.Buy("chestLimitedOffer", "store/buy", new ChestOfferApplier.Args("captain_chest")));
        }
        using var again = new Customer(_folder.Path);
        Settle(again);
        Assert.Equal(2, Looks(again).Length);
    }

    [Fact]
    public void The_parcel_with_a_look_offers_none_that_the_player_has()
    {
        using (var customer = new Customer(_folder.Path))
            Assert.True(customer.Buy("chestLimitedOffer", "store/buy", new ChestOfferApplier.Args("gardener_chest")));
        using var again = new Customer(_folder.Path);
        // The third argument asks for the "chest" page, the one that shows a look. The restart
        // before it makes the page rely on the saved list of owned looks.
        again.Host.Do(() => again.Game.Resolve<ISubOfferPresenter>().TryShowSubscription("test", true, "chest"));
        again.Host.Run(1);
        Assert.DoesNotContain("Gardener", Texts(again.Game.Resolve<StackNavigator>(NavigatorId.RootOffers).Current!.Node));
    }

    [Fact]
    public void A_subscription_that_arrives_behind_the_store_sheet_closes_its_page_afterwards()
    {
        using var customer = new Customer(_folder.Path);
        var offers = customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers);
        customer.Host.Do(() => customer.Game.Resolve<ISubOfferPresenter>().TryShowSubscription("test", true));
        customer.Host.Run(1);
        customer.Host.Click(ButtonOf(offers.Current!, "Buy").Rect.MiddleOnScreen);
        customer.Host.Run(1);
        // The signal stands for a payment that comes from elsewhere while the player is still
        // looking at the sheet. Declining the sheet afterwards must not keep the page open, since
        // the subscription is already there.
        customer.Host.Do(() => customer.Game.Resolve<SignalBus>().Fire(new PurchaseReceiveSignal(new PurchaseData("parcel_monthly", ProductKind.Subscription, "x", "", ""), true)));
        customer.Answer("store/not-now");
        Settle(customer);
        Assert.Null(offers.Current);
    }

    /// <summary>
    /// The three texts are valid JSON, so parsing alone does not reveal the damage: the fields, the
    /// content of an order or the order itself are missing.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"Name":"x","Orders":[{}]}""")]
    [InlineData("""{"Name":"x","Orders":[null]}""")]
    public void A_damaged_store_file_is_set_aside(string text)
    {
        using (var customer = new Customer(_folder.Path, Customer.At("2026-06-02 12:00"), hasAdverts: true))
            Assert.True(customer.Buy("AdsOffer"));
        File.WriteAllText(Path.Combine(_folder.Path, "practice-store.json"), text);
        using var again = new Customer(_folder.Path, Customer.At("2026-06-02 12:01"), hasAdverts: true);
        // The tuple is evaluated from left to right. Adverts must still be off, which the game can
        // know only from its own profile now that the store file is damaged, and a new purchase
        // must work.
        Assert.Equal((false, true), (again.Game.Resolve<IAdsMonetizationService>().IsAdsEnabled, again.Buy("FoodSetSmall")));
    }

    [Theory]
    [InlineData(long.MinValue)]
    [InlineData(long.MaxValue)]
    public void An_out_of_range_saved_date_blocks_neither_parcels_nor_eggs(long date)
    {
        using var customer = new Customer(_folder.Path);
        Assert.True(customer.Buy("SubTrialWeekly"));
        var (saving, meals) = (customer.Game.Resolve<ISavingService>(), customer.Meals);
        // The extreme dates are put into the saved data in place of the real ones, for the parcel
        // and for the eggs. Calculating with them could overflow.
        saving.GetPackage<Dictionary<string, long>>(ByDaysFeatureApplier.DatesKey, []).Item["parcel/food"] = date;
        saving.GetPackage("SHOP/LAST_RANDOM_EGG", 0L).Item = date;
        // Two days pass one at a time, with gifts taken after each, so that a parcel has a chance
        // to arrive on both.
        for (var day = 0; day < 2; day++)
        {
            customer.Host.Skip(TimeSpan.FromDays(1));
            Settle(customer);
        }
        Assert.True(customer.Meals > meals);
        Assert.Equal(3, customer.Game.Resolve<RandomEggs>().Left);
        Assert.Empty(customer.Errors);
    }

    [Fact]
    public void A_declined_offer_does_not_stay_below_the_next_one()
    {
        // The tuning lifts the limits on where offers may appear and sets up a cascade, so that
        // closing one offer brings up another. Without it, there might be no next offer to check.
        using var customer = new Customer(_folder.Path, tuning: [("restrictPlacements", "[]"), ("firstSessionRestrictedPlacements", "[]"),
            ("exhaustionGroups", """[{"MinExhaustion": 0, "MaxExhaustion": 99, "CascadeNumber": 3, "ExhaustionDecrease": -20, "ExhaustionAddedOnCanceled": 15}]""")]);
        var declined = Offer(customer, OfferPlacement.CloseEggScreen)!;
        customer.Host.Click(ButtonOf(declined, "Close").Rect.MiddleOnScreen);
        customer.Host.Run(2);
        var offers = customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers);
        // The next offer must have replaced the declined one. The stack size of 1 then shows that
        // the declined offer was removed and not just covered.
        Assert.False(offers.Current is null || offers.Current == declined);
        Assert.Equal(1, offers.StackSize);
    }

    [Theory]
    [InlineData("[]")]
    [InlineData("""[{"id": "parcel_weekly", "type": 2}]""")]
    public void A_product_without_a_price_has_no_buy_button(string products)
    {
        using var customer = new Customer(_folder.Path, tuning: ("products", products));
        // The play wall may be missing altogether without a price; the empty list lets that pass
        // too.
        Assert.DoesNotContain(Offer(customer, OfferPlacement.PlayWall)?.Node.GetInChildren<Button>() ?? [], button => button.Node.Name == "Buy");
    }

    [Fact]
    public void A_look_of_the_day_that_is_not_sold_has_no_gift_button()
    {
        using var customer = new Customer(_folder.Path, tuning: ("offers", "[]"));
        Assert.False(customer.Game.Resolve<LimitedOfferPresenter>().IsActive);
    }

    /// <summary>
    /// Replaces the InstantNetwork of these tests with one whose videos take time and have a stop
    /// button.
    /// </summary>
    private static void Practice(Container container) => container.Value<IAdNetwork>(container.Resolve<PracticeNetwork>());
    /// <summary>
    /// Finds a button by the name of its node, not by its text, and throws if there is none.
    /// </summary>
    private static Button ButtonOf(BaseScreen screen, string name) => screen.Node.GetInChildren<Button>().First(button => button.Node.Name == name);
    private static string Texts(Node node) => string.Join(" | ", node.GetInChildren<Label>().Select(label => label.Text));

    /// <summary>
    /// The "is var" pattern matches whatever the service is; it only gives it a name within the
    /// expression.
    /// </summary>
    private static string[] Looks(Customer customer) =>
        customer.Game.Resolve<ICustomizationService>() is var wardrobe ? [.. wardrobe.ChestsSetConfig.Chests.Where(wardrobe.IsChestOwned).Select(look => look.Id)] : [];

    /// <summary>
    /// Does not wait for the answer to the offer, which comes only when the offer is closed. Two
    /// seconds later the offer is on screen, or the result is null if none was shown.
    /// </summary>
    private static StackScreen? Offer(Customer customer, OfferPlacement moment)
    {
        customer.Host.Do(() => customer.Game.Resolve<IInAppMonetizationService>().ShowOfferAt(new Placement(moment)));
        customer.Host.Run(2);
        return customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers).Current;
    }

    /// <summary>
    /// Several rounds are needed because a gift may appear only after the one before it has been
    /// taken.
    /// </summary>
    private static void Settle(Customer customer)
    {
        for (var i = 0; i < 3; i++)
        {
            customer.Host.Run(2);
            customer.Game.TakeGifts();
        }
    }
}
