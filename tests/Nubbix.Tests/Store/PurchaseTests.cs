/*
 * Checks that a payment leads to its goods exactly once, whether it succeeds, fails, is deferred
 * or is interrupted by a restart. Two records in the same folder matter here: the practice store's
 * file with its open orders, and the player's profile in preferences.json. Tests change or delete
 * one of them between two sessions to see how the game brings them together again. Most of the
 * buying goes through Customer.Buy, which returns whether the purchase completed; tests that must
 * step in halfway call TryReceiveOffer and let time pass themselves. Goods are counted only after
 * TakeGifts has accepted the screens that present them.
 */
using Corvadel.InApp;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Ads;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers.Appliers;
using Nubbix.Services.Saving;
using Nubbix.Services.Subscription;
using Nubbix.Tests.Adverts;
using Nubbix.Tests.Pet;
using Nubbix.UI.Debug;
using Nubbix.UI.Rewards;
using Nubbix.UI.Store;

namespace Nubbix.Tests.Store;

public sealed class PurchaseTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    /// <summary>
    /// Holds the orders that the game has not yet confirmed. LoseProfile leaves it alone, so the
    /// store still knows what was paid.
    /// </summary>
    private string StoreFile => Path.Combine(_folder.Path, "practice-store.json");

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// Starts a session on the folder of this test. Calling it again after disposing the previous
    /// customer amounts to a restart.
    /// </summary>
    private Customer Start(string? time = null, params (string, string)[] tuning) =>
        new(_folder.Path, time is null ? null : Customer.At(time), container => container.Single<DebugPanel>(), tuning: tuning);

    /// <summary>
    /// The pattern also covers files whose name continues after "preferences.json". If one of them
    /// stayed, the profile might be read back from it. Call this only between sessions.
    /// </summary>
    private void LoseProfile()
    {
        foreach (var file in Directory.GetFiles(_folder.Path, "preferences.json*"))
            File.Delete(file);
    }

    [Fact]
    public void A_purchase_is_delivered_once_and_saved()
    {
        int meals;
        const string paid = """{"Name":"elsewhere","Count":1,"Orders":[{"Number":"elsewhere-1","ProductId":"food_small","Kind":0,"State":1}]}""";
        using (var customer = Start())
        {
            meals = customer.Meals;
            Assert.True(customer.Buy("FoodSetSmall"));
            Assert.Equal(meals + 25, customer.Meals);
            Assert.Empty(customer.Errors);
        }
        Assert.Contains("\"Orders\":[]", File.ReadAllText(StoreFile));

        // an unconfirmed order is reported at each start, but delivered only the first time
        for (var start = 0; start < 2; start++)
        {
            // The file is written anew before both starts, because confirming the order empties
            // it. The first start adds 25 meals to the 25 bought before; the second sees the same
            // order number, adds nothing and still has to confirm it.
            File.WriteAllText(StoreFile, paid);
            using var again = Start();
            again.Game.TakeGifts();
            again.Host.Run(3);
            again.Game.TakeGifts();
            Assert.Equal(meals + 50, again.Meals);
        }
        Assert.Contains("\"Orders\":[]", File.ReadAllText(StoreFile));
    }

    /// <summary>
    /// The three answers end the purchase in different ways: the player closes the sheet, the
    /// payment is declined, or the store says that the product is owned. None may leave a state
    /// behind that blocks the second attempt.
    /// </summary>
    [Theory]
    [InlineData("store/not-now")]
    [InlineData("store/Decline")]
    [InlineData("store/OwnAlready")]
    public void A_failed_purchase_delivers_nothing_and_the_next_attempt_works(string answer)
    {
        using var customer = Start();
        var meals = customer.Meals;
        Assert.False(customer.Buy("FoodSetSmall", answer));
        Assert.Equal(meals, customer.Meals);
        Assert.True(customer.Buy("FoodSetSmall"));
        Assert.Equal(meals + 25, customer.Meals);
    }

    [Fact]
    public void Goods_that_could_not_be_saved_come_at_the_next_start()
    {
        int before;
        DirectoryInfo obstacle;
        using (var customer = new Customer(_folder.Path))
        {
            before = customer.Meals;
            // Comes before the obstacle is placed, so that earlier saving is over and only the
            // purchase meets the failure.
            customer.Game.Resolve<DataFolder>().Finish();
            // A directory with the name of the new profile file makes writing that file fail, as a
            // full or locked disk would.
            obstacle = Directory.CreateDirectory(Path.Combine(_folder.Path, "preferences.json.new"));
            customer.Host.Do(() => _ = customer.Offers.TryReceiveOffer("FoodSetSmall", "test"));
            customer.Host.Run(1);
            customer.Answer("store/buy");
            customer.Host.Run(2);
        }
        // Removed only after the game has closed, so that saving at the end of the session fails
        // too. Delete without an argument works only on an empty directory.
        obstacle.Delete();
        using var next = new Customer(_folder.Path);
        next.Host.Run(5);
        next.Game.TakeGifts();
        Assert.True(next.Meals > before, $"{before} meals before, {next.Meals} after");
    }

    [Fact]
    public void An_offer_gives_nothing_for_a_cancelled_video()
    {
        // The video is displayed and dismissed, but no event in between reports a reward.
        using var customer = new Customer(_folder.Path);
        ((InstantNetwork)customer.Game.Resolve<IAdNetwork>()).ShowEvents = [AdEventType.Displayed, AdEventType.Dismissed];
        var meals = customer.Meals;
        customer.Host.Do(() => _ = customer.Offers.TryReceiveOffer("FoodSetVideo", "test"));
        customer.Host.Run(5);
        customer.Game.TakeGifts();
        Assert.Equal(meals, customer.Meals);
    }

    [Fact]
    public void Goods_received_on_the_level_up_screen_are_shown_after_it()
    {
        // The second level starts at 10 and the third at 1000, so 11 points raise the player by
        // exactly one level.
        using var customer = Start(null, ("levelsExperience", "[0, 10, 1000]"));
        var (screens, meals) = (customer.Game.Resolve<StackNavigator>(NavigatorId.RootScreens), customer.Meals);
        customer.Host.Do(() => customer.Game.Experience.AddExperience(11));
        Assert.True(customer.Host.RunUntil(() => screens.Current is LevelUpScreen));
        customer.Host.Do(() => _ = customer.Offers.TryReceiveOffer("FoodSetVideo", "test"));
        customer.Host.Run(2);
        // The goods have arrived by now, but the level-up screen must stay in front with its
        // rewards still to be collected. A presentation that replaced it would lose them.
        Assert.IsType<LevelUpScreen>(screens.Current);
        Assert.True(customer.Game.Resolve<ILevelsRewardsService>().HasRewards);
        customer.Game.TakeGifts();
        Assert.Equal(meals + 6, customer.Meals);
    }

    [Fact]
    public void An_earlier_payment_that_arrives_during_the_age_check_is_delivered()
    {
        using var customer = Start(null, ("showAgeModal", "true"));
        var meals = customer.Meals;
        customer.Host.Do(() => _ = customer.Offers.TryReceiveOffer("FoodSetSmall", "test"));
        customer.Host.Run(1);
        // This payment is for the same product as the purchase waiting at the age check, but has
        // its own transaction. Closing the check cancels only the waiting purchase, so 25 meals
        // arrive, not 0 or 50.
        var paid = new StoreProduct("food_small", ProductKind.Consumable, "") { TransactionId = "earlier" };
        customer.Host.Do(() => customer.Game.Resolve<SignalBus>().Fire(new PurchaseReceiveSignal(PurchaseData.FromProduct(paid), IsRestore: true)));
        customer.Host.Game.Input.Press(Key.Back);
        customer.Host.Run(2);
        customer.Game.TakeGifts();
        Assert.Equal(meals + 25, customer.Meals);
    }

    [Fact]
    public void A_store_sheet_that_fails_to_open_does_not_block_later_purchases()
    {
        using var customer = Start();
        var container = customer.Host.Game.Container;
        // Registering the screen again replaces its template. The exception therefore strikes when
        // the sheet is about to open, in the middle of the purchase, and the second registration
        // puts the working sheet back.
        container.AddScreen<StoreSheet>(NavigatorId.RootAlerts, () => throw new IOException("no such picture"));
        Assert.False(customer.Buy("FoodSetSmall"));
        container.AddScreen<StoreSheet>(NavigatorId.RootAlerts, StoreSheet.Template);
        Assert.True(customer.Buy("FoodSetSmall"));
    }

    [Fact]
    public void A_deferred_payment_delivers_the_chosen_look_at_the_next_start()
    {
        using (var customer = Start())
        {
            Assert.False(customer.Buy("ChestHalf", "store/PayLater", new ChestOfferApplier.Args("captain_chest")));
            // buying another look through the same store product is refused while the first payment is pending
            Assert.False(customer.Buy("ChestHalf", "store/fine", new ChestOfferApplier.Args("traveller_chest")));
            Assert.False(Owns(customer.Game, "captain_chest"));
        }
        // the delivery is shown at the first start only
        foreach (var isShown in new[] { true, false })
        {
            // A plain PetGame is enough, as nothing is bought here. No gifts are taken, so a
            // delivery would still be on screen when the test looks.
            using var later = new PetGame(_folder.Path);
            later.Host.Run(2);
            Assert.Equal((true, false), (Owns(later, "captain_chest"), Owns(later, "traveller_chest")));
            Assert.Equal(isShown, later.Resolve<StackNavigator>(NavigatorId.RootScreens).Current is PresenterScreen);
        }

        // Single throws on an unknown id, so a misspelt look cannot pass for one that is not
        // owned.
        static bool Owns(PetGame game, string look) =>
            game.Resolve<ICustomizationService>() is var looks && looks.IsChestOwned(looks.ChestsSetConfig.Chests.Single(chest => chest.Id == look));
    }

    [Fact]
    public void A_paid_look_is_delivered_even_if_the_choice_was_lost()
    {
        using (var customer = Start())
            Assert.False(customer.Buy("ChestHalf", "store/PayLater", new ChestOfferApplier.Args("captain_chest")));
        // The look was chosen in the game and is known only to the profile. The store's order
        // names just the product, so any look will do, but it must be exactly one.
        LoseProfile();
        using var later = Start();
        later.Host.Run(1);
        var looks = later.Game.Resolve<ICustomizationService>();
        Assert.Single(looks.ChestsSetConfig.Chests, looks.IsChestOwned);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Permanent_purchases_are_restored_after_the_profile_is_lost(bool buysAgain)
    {
        int meals;
        using (var customer = Start())
        {
            meals = customer.Meals;
            Assert.True(customer.Buy("AdsOffer"));
            Assert.True(customer.Buy("FoodSetSmall"));
            Assert.False(customer.Game.Resolve<IAdsMonetizationService>().IsAdsEnabled);
        }
        LoseProfile();
        using var anew = Start();
        // A permanent product can come back in two ways: the player buys it again, or asks for a
        // restore.
        if (buysAgain)
            Assert.True(anew.Buy("AdsOffer"));
        else
            anew.Host.Do(() => anew.Game.Resolve<IInAppService>().RestorePurchases());
        anew.Host.Run(1);
        Assert.True(anew.Game.Resolve<ISavingService>().GetPackage<Dictionary<string, PurchaseData>>(PurchaseSavingsStorage.Key, []).Item.ContainsKey("no_adverts"));
        // The meals equal those of a new player: food is used up, so its earlier purchase must not
        // be delivered again.
        Assert.Equal(meals, anew.Meals);
    }

    [Fact]
    public void The_daily_parcel_comes_every_calendar_day_also_while_the_game_stays_open()
    {
        using (var customer = Start("2026-06-01 22:00"))
        {
            var (meals, eggs) = (customer.Meals, Eggs(customer));
            Assert.True(customer.Buy("SubTrialWeekly"));
            Assert.True(customer.Game.Resolve<ISubscriptionService>().IsSubscribed);
            Assert.Equal((meals + 3, eggs + 2), (customer.Meals, Eggs(customer)));

            // a second subscription adds no second parcel
            Assert.True(customer.Buy("SubTrialMonthly"));
            Assert.Equal(meals + 3, customer.Meals);

            // Three hours after 22:00 it is 01:00 on the next day. A parcel is due although far
            // less than 24 hours have passed, because the calendar day counts.
            customer.Host.Skip(TimeSpan.FromHours(3));
            customer.Host.Run(3);
            customer.Game.TakeGifts();
            Assert.Equal(meals + 6, customer.Meals);
        }
        // Still the second of June, whose parcel came at 01:00. The restart must find that in the
        // saved data and add nothing.
        using var nextDay = Start("2026-06-02 20:00");
        var had = nextDay.Meals;
        nextDay.Host.Run(3);
        nextDay.Game.TakeGifts();
        Assert.Equal(had, nextDay.Meals);

        static int Eggs(Customer customer) => customer.Game.Resolve<ILootBoxService>().GetLootBoxesCount();
    }

    [Fact]
    public void Invalid_products_and_offers_are_skipped_and_the_others_work()
    {
        // Only "ok" among the products and "Good" among the offers are meant to work. The other
        // offers have one flaw each, such as a negative or huge number, text cut off in the
        // middle, an unknown type, a lower-case name or a missing count.
        using var customer = Start(null,
            ("products", """[{"id": "ok", "estimatedPriceString": "1 €"}, {"id": "odd", "type": "Gold"}, {"id": -5, "type": 0}, 7]"""),
            ("offers", """
                [{"id": "Good", "productId": "ok", "features": [{"type": "FoodSet", "Value": 3}, {"type": "Foods", "Value": [{"type": "Apple", "count": 1}, {"type": 2, "count": 1}]}, {"type": "NoAds", "Value": null}]},
                {"id": "Minus", "productId": "ok", "features": [{"type": "FoodSet", "Value": "-3"}]},
                {"id": "Many", "productId": "ok", "features": [{"type": "SoapSet", "Value": "1000000000"}]}, {"id": "Unknown", "productId": "ok", "features": [{"type": "Gold"}]},
                {"id": "Half", "productId": "ok", "features": [{"type": "Foods", "Value": "[{\"type\": \"App"}]}, {"id": "NoFood", "productId": "ok", "features": [{"type": "Foods", "Value": [{"type": "Stone", "count": 1}]}]},
                {"id": "NoLook", "productId": "ok", "features": [{"type": "ChestOfferList", "Value": "null"}]},
                {"id": "SmallLetters", "productId": "ok", "features": [{"type": "Foods", "Value": [{"type": "apple", "count": 1}]}]}, {"id": "NoCount", "productId": "ok", "features": [{"type": "Foods", "Value": [{"type": "Apple"}]}]}]
                """));
        var meals = customer.Meals;
        Assert.True(customer.Buy("Good"));
        // The food set gives 3 meals, the apple 1 and the food with the number 2 another 1, which
        // makes 5. The advert feature without a value does no harm.
        Assert.Equal(meals + 5, customer.Meals);
        foreach (var missing in new[] { "Minus", "Many", "Unknown", "Half", "NoFood", "NoLook", "SmallLetters", "NoCount" })
        {
            Assert.Equal("", customer.Offers.GetOfferById(missing).Id);
            // The log must name the skipped offer in quotation marks, so that whoever wrote the
            // tuning can find it.
            Assert.Contains(customer.Host.Log, entry => $"{entry}".Contains($"\"{missing}\"", StringComparison.Ordinal));
        }
        Assert.Null(customer.Game.Resolve<IInAppService>().GetProductById("odd"));
    }
}
