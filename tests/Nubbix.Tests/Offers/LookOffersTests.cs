/*
 * Plays through offers for complete looks in a headless game: tests click buttons, answer the
 * store's questions, let game time pass and then compare the wardrobe, the preview and the open
 * screens. `Start` creates a customer and a player on a temporary folder, and `Restart` closes
 * that game and opens another on the same folder at a chosen time, so saved progress carries over.
 * Tests that need other tuning dispose the customer first and call `Start` themselves. `Press` and
 * `TakeAll` work on whichever offer is open at that moment, so the order of clicks and waits
 * matters.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.Tests.Store;
using Nubbix.UI.Customization;
using Nubbix.UI.Offers;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Offers;

/// <summary>Tests buying complete looks (outfits) through mouse input.</summary>
public sealed class LookOffersTests : IDisposable
{
    /// <summary>
    /// Shared by the games that a test starts one after another; this is how a restarted game finds
    /// the earlier progress.
    /// </summary>
    private readonly TemporaryFolder _folder = new();
    private Customer _customer = null!;
    private Player _player = null!;

    public LookOffersTests() => Start();

    /// <summary>
    /// These properties look up the current customer on every use, so they stay valid after a
    /// restart. A service kept in a local variable still belongs to the closed game.
    /// </summary>
    private PetGame Game => _customer.Game;
    private HeadlessHost Host => _customer.Host;
    private ICustomizationService Wardrobe => Game.Resolve<ICustomizationService>();
    private IReadOnlyList<ChestConfig> Looks => Wardrobe.ChestsSetConfig.Chests;
    private StackNavigator Offers => Game.Resolve<StackNavigator>(NavigatorId.RootOffers);
    private RectNode Gift => _player.Find("Side panel/Entries/Gift")!;

    public void Dispose()
    {
        // The game closes before the folder that it saves to is removed.
        _customer.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void The_look_of_the_day_is_bought_and_worn_and_another_comes_after_the_cooldown()
    {
        var first = OpenGift();
        Host.Run(3);
        Assert.Equal(first.ChestProfile, Game.Resolve<ICustomizationPreviewService>().CurrentPreviewProfile);
        // Answering "not now" must leave the offer open, because the second press looks for the
        // price button on the current offer again.
        Press("Price");
        _customer.Answer("store/not-now");
        Press("Price");
        _customer.Answer("store/buy");
        TakeAll();
        Assert.Equal((first.ChestProfile, false), (Wardrobe.CurrentProfile, Gift.IsActive));
        Assert.Empty(_customer.Errors);

        // the cooldown also runs while the game is closed
        var cooldownEnds = Host.UtcNow.AddDays(2);
        // Two minutes before the two days are over the gift must still be hidden. Skipping those
        // minutes then ends the pause inside a running game.
        Restart(cooldownEnds.AddMinutes(-2));
        Assert.False(Gift.IsActive);
        Host.Skip(TimeSpan.FromMinutes(2));
        Host.Run(0.5);
        _player.ComeHome();
        Assert.NotEqual(first, OpenGift());
    }

    [Fact]
    public void An_expiring_offer_closes_unless_a_purchase_is_in_progress()
    {
        var look = OpenGift();
        // An offer lasts one day and the pause after it two, so the skips of one, two and one days
        // end the first offer, end the pause and let the second offer expire during its purchase.
        Host.Skip(TimeSpan.FromDays(1));
        Host.Run(1);
        Assert.Equal((null, false), (Offers.Current, Gift.IsActive));

        Host.Skip(TimeSpan.FromDays(2));
        Host.Run(1);
        var next = OpenGift();
        Assert.NotEqual(look, next);
        Press("Price");
        Host.Skip(TimeSpan.FromDays(1));
        Host.Run(1);
        // The time is up, but the screen stays open because the store hasn't answered yet. The
        // purchase must still deliver this look, and not the expired one.
        Assert.Equal("00:00:00 left", Offers.Current!.Node.Find("Time")!.GetInChildren<Label>().Single().Text);
        _customer.Answer("store/buy");
        TakeAll();
        Assert.Equal((true, false), (Wardrobe.IsChestOwned(next), Wardrobe.IsChestOwned(look)));
    }

    /// <summary>The fewer items are missing, the lower the price. Closing the offer restores what the pet was trying on before it opened.</summary>
    [Theory]
    [InlineData(0, "2.99 €")]
    [InlineData(1, "1.99 €")]
    [InlineData(4, "0.99 €")]
    [InlineData(6, "0.99 €")]
    public void A_partly_owned_look_costs_less(int owned, string price)
    {
        // Starting from a look without any owned item makes `owned` the exact number of items that
        // the player has.
        var look = Looks.First(chest => !chest.Items.Any(Wardrobe.IsItemOwned));
        Host.Do(() =>
        {
            foreach (var item in look.Items.Take(owned))
                Wardrobe.ForceUnlock(item, isNewItem: false);
            Game.Resolve<StackNavigator>(NavigatorId.RootScreens).Push<CustomizationChestScreen>(scope => scope.Value(look));
        });
        Host.Run(2);
        var preview = Game.Resolve<ICustomizationPreviewService>();
        // Puts a known outfit on the preview before the offer opens, so that the later comparisons
        // can tell whether closing restores it.
        Host.Do(() => preview.ResetPreview(default, Wardrobe.DefualtProfile));
        var triedOn = preview.CurrentPreviewProfile;
        // This button belongs to the screen below the offer, so `Button`, which searches only the
        // open offer, can't find it. It is kept because the test clicks it again after closing the
        // offer.
        var get = Game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current!.Node.GetInChildren<Button>().Single(button => button.Node.Name == "Get all");
        Host.Click(get.Rect.MiddleOnScreen);
        Host.Run(2);
        Assert.Equal(price, Button("Price").Rect.Find("Text")!.Get<Label>()!.Text);

        // Turning to the neighbouring look must change the preview too, and turning back must
        // bring the first look back.
        Press("right");
        Assert.NotEqual(look.ChestProfile, preview.CurrentPreviewProfile);
        Press("left");
        Assert.Equal(look.ChestProfile, preview.CurrentPreviewProfile);
        // close the offer while the pet is still being dressed
        Host.Click(Button("right").Rect.MiddleOnScreen);
        // `Press` would wait two seconds and let the change of clothes finish, so this step clicks
        // directly and waits only briefly.
        Host.Run(0.2);
        Host.Click(Button("Close").Rect.MiddleOnScreen);
        Assert.Equal(triedOn, preview.CurrentPreviewProfile);
        // Checks again after the interrupted change would have ended: a late step of it must not
        // replace the restored outfit.
        Host.Run(2);
        Assert.Equal(triedOn, preview.CurrentPreviewProfile);
        Host.Click(get.Rect.MiddleOnScreen);
        Host.Run(2);
        Press("Price");
        _customer.Answer("store/buy");
        TakeAll();
        // Once the look is complete there is nothing left to get, so the button on the screen
        // below disappears.
        Assert.Equal((look.ChestProfile, false), (Wardrobe.CurrentProfile, get.Node.IsActive));
        Assert.Empty(_customer.Errors);
    }

    [Fact]
    public void The_look_of_the_day_and_its_pause_keep_their_length_after_a_clock_that_was_a_year_ahead()
    {
        var today = Host.UtcNow;
        Restart(today.AddYears(1));
        Restart(today);
        // A day has 86,400 seconds. The range allows for a little time spent playing, but not for
        // a timer that still counts from the wrong year.
        Assert.InRange(Game.Resolve<LimitedOfferPresenter>().Timer!.TimeLeft, 86_000, 86_400);

        // Now the offer ends while the clock is a year ahead, so the pause begins there. Back in
        // the present it must still hold, yet be over after 2.1 days instead of a year and two
        // days.
        Restart(today.AddYears(1));
        Host.Skip(TimeSpan.FromDays(1));
        Host.Run(1);
        Restart(today);
        Assert.False(Gift.IsActive);
        Restart(today.AddDays(2.1));
        Assert.True(Game.Resolve<LimitedOfferPresenter>().IsActive);
    }

    [Theory]
    [InlineData("MegaPackOffer1/3", false)]
    [InlineData("MegaPackOffer", false)]
    [InlineData("MegaPackOffer", true)]
    public void Several_looks_turn_card_by_card_and_are_bought_together(string offer, bool isAlternative)
    {
        // The game from the constructor has to close before another one opens on the same folder.
        // The new tuning makes the gift button lead to the mega pack only.
        _customer.Dispose();
        Start(null, ("megaPackOffers", $"[\"{offer}\"]"), ("megaPackAlterScreen", isAlternative ? "true" : "false"),
            ("placementToOfferGroup", """[{"Placement": "GiftButton", "Groups": ["Universal"]}]"""), ("offerGroups", """[{"Type": "Universal", "Offers": ["MegaPack"]}]"""));
        OpenGift(Gift);
        // Accepts derived screen types as well, since the tuning chooses between two layouts.
        var screen = Assert.IsType<MegaPackOfferScreen>(Offers.Current, exactMatch: false);
        var looks = offer == "MegaPackOffer" ? 5 : 2;
        // The layout with a fan of cards is tested by turning it, the one without by watching its
        // rows scroll.
        if (screen.Node.Find("Fan")?.Get<ListingChests>() is { } fan)
        {
            // The first card is seen without a click, so five looks need four turns and two looks
            // need one.
            var seen = new List<ChestConfig> { fan.Front };
            for (var press = 1; press < looks; press++)
            {
                // the second click lands during the card animation
                Host.Click(Button("right").Rect.MiddleOnScreen);
                Host.Click(Button("right").Rect.MiddleOnScreen);
                Host.Run(0.6);
                seen.Add(fan.Front);
            }
            Assert.Equal(looks, seen.Distinct().Count());
            // Also catches double turns. If both clicks counted on a fan of five that wraps
            // around, the cards seen would be 0, 2, 4, 1, 3, which are all different, but one step
            // back would show 2 instead of 1.
            Press("left");
            Assert.Equal(seen[^2], fan.Front);
            // The front card is the last child and lies at the centre, and its text is the only
            // one switched on.
            var front = (RectNode)fan.Node.Children[^1];
            Assert.Equal((fan.Front.Id, 0), (front.Name, front.AnchoredPosition.X));
            Assert.Equal([front], fan.Node.Children.Where(card => card.Find("Card")!.Find("Text")!.IsActive));
        }
        else
        {
            // each row scrolls by itself, except while the player holds it
            var row = screen.Node.GetInChildren<ScrollList>().First();
            // Half a second moves the row by about 30 units to the left.
            Assert.InRange(Scrolled(), -32, -28);
            var (middle, left) = (row.Rect.MiddleOnScreen, row.Rect.MiddleOnScreen - new Vector2(30, 0));
            Host.Game.Input.Down(Input.Mouse, middle);
            Host.Step();
            Host.Game.Input.Move(Input.Mouse, left);
            Host.Step();
            // Neither the automatic scrolling nor the drag of 30 units changes the position during
            // this half second, as the pointer moved before the measurement began. Letting go
            // starts the scrolling again.
            Assert.Equal(0, Scrolled());
            Host.Game.Input.Up(Input.Mouse, left);
            Assert.InRange(Scrolled(), -32, -28);

            // Measuring lets half a second of game time pass, so every call also moves the test
            // forward.
            float Scrolled()
            {
                var before = row.Content.AnchoredPosition.X;
                Host.Run(0.5);
                return row.Content.AnchoredPosition.X - before;
            }
        }
        Press("Price");
        _customer.Answer("store/buy");
        TakeAll();
        Assert.Equal(looks, Looks.Count(Wardrobe.IsChestOwned));
        Assert.IsType<CustomizationChestsSliderScreen>(Game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current);
        Assert.Empty(_customer.Errors);
    }

    /// <summary>The three packs of looks are gardener + pastry cook, captain + night watch, and captain + night watch + traveller.</summary>
    [Fact]
    public void A_pack_without_a_new_look_is_not_sold()
    {
        // One owned look of two doesn't withdraw the pack, because the other is still new.
        Own("gardener_chest");
        Assert.Equal(["gardener_chest", "pastrycook_chest"], NextPack());
        Own("pastrycook_chest");
        // In the running game no other pack takes the place of the completed one. The next pack
        // appears after a restart, even though no time has passed.
        Assert.Null(NextPack());
        Restart(Host.UtcNow);
        Assert.Equal(["captain_chest", "nightwatch_chest"], NextPack());
        Own("captain_chest");
        Own("nightwatch_chest");
        Restart(Host.UtcNow);
        // Two of these three looks are already owned; the traveller alone is enough to sell the
        // pack.
        Assert.Equal(["captain_chest", "nightwatch_chest", "traveller_chest"], NextPack());
        Own("traveller_chest");
        Assert.Null(NextPack());

        void Own(string id) => Host.Do(() =>
        {
            foreach (var item in Looks.Single(look => look.Id == id).Items)
                Wardrobe.ForceUnlock(item, isNewItem: false);
        });
        // Returns the sorted names of the looks in the pack, or null if no offer opened. Sorting
        // makes the result independent of which card lies in front.
        IEnumerable<string>? NextPack()
        {
            Host.Do(() => Game.Resolve<MegaPackOfferPresenter>().Present(new Placement(OfferPlacement.GiftButton)));
            // `ToArray` reads the names now, before the offer is closed below.
            var pack = Offers.Current?.Node.GetInChildren<ListingChests>().Single().Node.Children.Select(card => card.Name).Order().ToArray();
            if (pack is not null)
                Press("Close");
            return pack;
        }
    }

    [Fact]
    public void No_pack_is_offered_after_the_time_ran_out_during_a_purchase()
    {
        var presenter = Game.Resolve<MegaPackOfferPresenter>();
        Host.Do(() => presenter.Present(new Placement(OfferPlacement.GiftButton)));
        Press("Price");
        // The pack's time runs out while the store is still waiting for an answer. The two looks
        // are delivered, but a new request gets no screen.
        Host.Skip(TimeSpan.FromDays(1));
        Host.Run(1);
        _customer.Answer("store/buy");
        TakeAll();
        Assert.Equal(2, Looks.Count(Wardrobe.IsChestOwned));
        Host.Do(() => Assert.Null(presenter.Present(new Placement(OfferPlacement.GiftButton))));
    }

    [Fact]
    public void A_withdrawn_pack_closes_during_its_purchase_and_is_still_delivered()
    {
        Host.Do(() => Game.Resolve<MegaPackOfferPresenter>().Present(new Placement(OfferPlacement.GiftButton)));
        Press("Price");
        // Simulates the withdrawal by sending the signal directly. Unlike an offer whose time runs
        // out, the screen closes at once, with the payment still open.
        Host.Do(() => Game.Resolve<SignalBus>().Fire(new MegaPackOfferStatusUpdatedSignal(false)));
        Host.Run(1);
        Assert.Null(Offers.Current);
        _customer.Answer("store/buy");
        // There is no offer screen left to collect from, so the looks must arrive without
        // `TakeAll`.
        Host.Run(1);
        Assert.Equal(2, Looks.Count(Wardrobe.IsChestOwned));
        Assert.IsType<CustomizationChestsSliderScreen>(Game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current);
        Assert.Empty(_customer.Errors);
    }

    [Theory]
    [InlineData("megaPackOffers")]
    [InlineData("products")]
    public void No_pack_is_offered_if_none_is_listed_or_sold(string emptyList)
    {
        _customer.Dispose();
        // Empties one list at a time: either no pack is listed, or packs are listed but the store
        // has no products for them.
        Start(null, (emptyList, "[]"));
        Host.Do(() => Assert.Null(Game.Resolve<MegaPackOfferPresenter>().Present(new Placement(OfferPlacement.GiftButton))));
    }

    [Fact]
    public void An_unreadable_list_of_packs_is_replaced_by_the_single_pack()
    {
        // The second pack is named on purpose: a game without this tuning starts with gardener and
        // pastry cook, so only the value of "megaPackOffer" explains the captain and the night
        // watch.
        using var game = new PetGame(change: container => container.Value<ISplitwell>(new Experiments(("megaPackOffers", "nonsense"), ("megaPackOffer", "MegaPackOffer2/3"))));
        game.Host.Do(() => Assert.NotNull(game.Resolve<MegaPackOfferPresenter>().Present(new Placement(OfferPlacement.GiftButton))));
        var cards = game.Resolve<StackNavigator>(NavigatorId.RootOffers).Current!.Node.GetInChildren<ListingChests>().Single().Node.Children;
        Assert.Equal(["captain_chest", "nightwatch_chest"], cards.Select(card => card.Name).Order());
    }

    /// <summary>Each list in "megaPackOffersPerShow" applies to one showing and restarts the timer, as does the first showing after the last list.</summary>
    [Fact]
    public void The_first_showings_can_have_their_own_packs()
    {
        _customer.Dispose();
        Start(null, ("megaPackOffersPerShow", """[["MegaPackOffer1/3"], ["MegaPackOffer2/3", "MegaPackOffer1/3"]]"""), ("megaPackOffers", """["MegaPackOffer3/3"]"""));
        var restarts = 0;
        Game.Resolve<SignalBus>().Subscribe<MegaPackOfferStatusUpdatedSignal>(() => restarts++);
        // The first two showings use their own lists and the third returns to the normal list, so
        // the count rises to 3. The fourth shows the same pack again and leaves it at 3. The
        // showings run one by one while the assertion reads the sequence.
        Assert.Equal([("gardener_chest", 1), ("captain_chest", 2), ("traveller_chest", 3), ("traveller_chest", 3)], Enumerable.Range(0, 4).Select(_ =>
        {
            Host.Do(() => Game.Resolve<MegaPackOfferPresenter>().Present(new Placement(OfferPlacement.GiftButton)));
            var front = Offers.Current!.Node.GetInChildren<ListingChests>().Single().Front.Id;
            Host.Run(1);
            Press("Close");
            return (front, restarts);
        }));
    }

    [Fact]
    public void Wearing_part_of_a_look_offers_the_rest_if_that_placement_is_enabled()
    {
        _customer.Dispose();
        Start(null, ("restrictPlacements", "[0, 7]"));
        var screens = Game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        var home = screens.Current;
        var hat = Looks[1].ChestProfile.Hat!;
        Host.Do(() =>
        {
            Wardrobe.ForceUnlock(hat, isNewItem: true);
            screens.Push<CustomizationItemPreviewScreen>(CustomizationItemPreviewScreen.GetContextDecorator(hat));
        });
        Host.Run(2);
        Host.Click(screens.Current!.Node.GetInChildren<Button>().Single(button => button.Node.Name == "Accept").Rect.MiddleOnScreen);
        Host.Run(4);
        // The hat is now the one owned item of the look, which gives the same price as one owned
        // item in `A_partly_owned_look_costs_less`.
        Assert.Equal("1.99 €", Button("Price").Node.Find("Text")!.Get<Label>()!.Text);
        Press("Close");
        // Closing the offer returns to the home screen without taking off the accepted hat.
        Assert.Equal((home, null, hat), (screens.Current, Offers.Current, Wardrobe.CurrentProfile.Hat));
    }

    /// <summary>Covers keeping and declining a new wardrobe item in each of the three layouts of its preview screen.</summary>
    [Theory]
    [InlineData("true", "false")]
    [InlineData("false", "false")]
    [InlineData("false", "true")]
    public void A_new_garment_stays_on_only_if_the_player_says_so(string hasCross, string hasHeart)
    {
        _customer.Dispose();
        Start(null, ("customizationItemPreviewAlterLayout", hasCross), ("customizationItemPreviewLikes", hasHeart));
        var (screens, hat) = (Game.Resolve<StackNavigator>(NavigatorId.RootScreens), Looks[1].ChestProfile.Hat!);
        var home = screens.Current;
        // Declining comes first, while the hat is not yet worn; after accepting, it would already
        // be part of the outfit.
        foreach (var answer in new[] { "Decline", "Accept" })
        {
            Host.Do(() =>
            {
                Wardrobe.ForceUnlock(hat, isNewItem: true);
                screens.Push<CustomizationItemPreviewScreen>(CustomizationItemPreviewScreen.GetContextDecorator(hat));
            });
            Host.Run(3);
            Host.Click(screens.Current!.Node.GetInChildren<Button>().Single(button => button.Node.Name == answer).Rect.MiddleOnScreen);
            // The screen must close by itself after either answer. `RunUntil` returns false if
            // that doesn't happen in time.
            Assert.True(Host.RunUntil(() => screens.Current == home));
            Assert.Equal(answer == "Accept", Wardrobe.CurrentProfile.Hat == hat);
        }
    }

    /// <summary>The offers' prices before discount and their countdown are switched off in the shipped tuning.</summary>
    [Fact]
    public void Old_prices_and_a_countdown_can_be_switched_on()
    {
        _customer.Dispose();
        Start(null, ("limitedOfferOldPriceShow", "true"), ("chestOfferShowSalePrice", "true"), ("chestOfferTimerEnabled", "true"), ("megaPackOfferOldPriceShow", "true"),
            ("restrictPlacements", "[0, 7]"), ("megaPackOfferOldPriceMultiplier", "1.001"), ("megaPackOfferCloseDelay", "2"));
        OpenGift();
        Assert.Equal("5.99 €", Button("Price").Node.Find("Old price")!.Get<Label>()!.Text);
        Press("Close");

        Host.Do(() => Game.Resolve<IInAppMonetizationService>().ShowOfferAt(new Placement(OfferPlacement.CustomizationPreview, Looks[1])));
        Host.Run(1);
        Assert.Equal("3.99 €", Button("Price").Node.Find("Old price")!.Get<Label>()!.Text);
        // The countdown is longer than these 110 seconds. The next 300 seconds pass with the store
        // open and must not use it up, and after the refusal the rest has to run out within 200
        // seconds.
        Assert.False(Host.RunUntil(() => Offers.Current is null, 110, frame: 0.1f));
        // the countdown pauses while the store asks for the payment
        Press("Price");
        Assert.False(Host.RunUntil(() => Offers.Current is null, 300, frame: 0.1f));
        _customer.Answer("store/not-now");
        Assert.True(Host.RunUntil(() => Offers.Current is null, 200, frame: 0.1f));

        Host.Do(() => Game.Resolve<MegaPackOfferPresenter>().Present(new Placement(OfferPlacement.GiftButton)));
        Assert.Contains(Offers.Current!.Node.GetInChildren<Label>(), label => label.Text.Contains("1 %", StringComparison.Ordinal));
        // the delay of the close button begins when the screen has faded in
        var cross = Offers.Current!.Node.Find("Close")!;
        // After 2.1 seconds the two-second delay would be over if it had begun with the screen. It
        // begins after the fade, so the cross appears only in the following 0.4 seconds.
        Host.Run(2.1);
        Assert.False(cross.IsActive);
        Host.Run(0.4);
        Assert.True(cross.IsActive);
    }

    [Fact]
    public void Two_declined_looks_in_a_row_leave_the_preview_unchanged()
    {
        _customer.Dispose();
        // Allows two offers in a row, so refusing the look of the day immediately opens the offer
        // of a single look.
        Start(null, ("placementToOfferGroup", """[{"Placement": "GiftButton", "Groups": ["Universal"]}]"""), ("offerGroups", """[{"Type": "Universal", "Offers": ["Limited", "Chest"]}]"""),
            ("exhaustionGroups", """[{"MinExhaustion": 0, "MaxExhaustion": 99, "CascadeNumber": 2, "ExhaustionDecrease": -20, "ExhaustionAddedOnCanceled": 15}]"""));
        var preview = Game.Resolve<ICustomizationPreviewService>();
        var before = preview.CurrentPreviewProfile;
        Host.Do(() => Game.Resolve<IInAppMonetizationService>().ShowOfferAt(new Placement(OfferPlacement.GiftButton, Game.Resolve<LimitedOfferPresenter>().Chest!)));
        Host.Run(2);
        Assert.IsType<LimitedChestOfferScreen>(Offers.Current);
        Press("Close");
        // The second offer opens as the first one closes. It must not mistake the look that the
        // first one was showing for the pet's own outfit, or closing it would restore the wrong
        // one.
        Assert.IsType<CustomizationChestScreenWithOffer>(Offers.Current);
        Press("Close");
        Assert.Equal(before, preview.CurrentPreviewProfile);
    }

    [Fact]
    public void A_look_offer_answers_its_caller_and_reports_each_step()
    {
        var (analytics, answers) = (new RecordedAnalytics(), new List<bool>());
        _customer.Dispose();
        // Creates the customer directly because `Start` can't pass in the recording analytics.
        // `_player` still belongs to the closed game, so this test uses only the host and the open
        // offer.
        _customer = new Customer(_folder.Path, change: container => container.Value<IAnalyticsService>(analytics));
        Ask();
        Press("right");
        Press("Close");
        Ask();
        Press("Price");
        _customer.Answer("store/buy");
        TakeAll();
        Assert.Equal([false, true], answers);
        // The first offer is shown, turned to another look, which counts as a second "show", and
        // closed. The second is shown, bought and closed.
        Assert.Equal(["show", "show", "close", "show", "purchased", "close"], analytics.ActionsOf("customization_set_offer"));

        void Ask()
        {
            // The answer is added when the offer ends, not when `Ask` returns, so the buttons can
            // be pressed in between.
            Host.Do(async () => answers.Add(await Game.Resolve<IInAppMonetizationService>().ShowOfferAt(new Placement(OfferPlacement.CustomizationChestManual, Looks[1]))));
            Host.Run(1);
        }
    }

    [Fact]
    public void No_look_is_offered_when_all_are_owned()
    {
        Host.Do(() =>
        {
            foreach (var item in Looks.SelectMany(look => look.Items))
                Wardrobe.ForceUnlock(item, isNewItem: true);
        });
        Assert.False(Gift.IsActive);
        // Four days are longer than an offer and its pause together, so the missing gift can't be
        // explained by the cooldown.
        Restart(Host.UtcNow.AddDays(4));
        Assert.False(Gift.IsActive);
        foreach (var moment in new[] { OfferPlacement.GiftButton, OfferPlacement.CustomizationChestManual })
        {
            Host.Do(() => Game.Resolve<IInAppMonetizationService>().ShowOfferAt(new Placement(moment, Looks[0])));
            Assert.Null(Offers.Current);
        }
        Assert.Empty(_customer.Errors);
    }

    /// <summary>
    /// Opens a game on the shared folder and lets it run for a second. An earlier customer must be
    /// disposed before this call.
    /// </summary>
    private void Start(DateTimeOffset? start = null, params (string, string)[] tuning)
    {
        _customer = new Customer(_folder.Path, start, tuning: tuning);
        _player = new Player(Game);
        Host.Run(1);
    }

    /// <summary>
    /// Keeps the saved progress but not the tuning: the new game starts without the values given to
    /// an earlier `Start`.
    /// </summary>
    private void Restart(DateTimeOffset start)
    {
        _customer.Dispose();
        Start(start);
    }

    /// <summary>
    /// Opens the gift and finds out which look it offers by searching the goods for the looks'
    /// preview pictures. Fails unless exactly one look matches.
    /// </summary>
    private ChestConfig OpenGift()
    {
        OpenGift(Gift);
        var offer = Assert.IsType<LimitedChestOfferScreen>(Offers.Current);
        return Looks.Single(look => offer.Node.Find("Panel")!.Find("Goods")!.Find(look.PreviewSpriteReference) is not null);
    }

    private void OpenGift(RectNode gift)
    {
        // The gift can only be clicked in the expanded panel. A panel that is already open is left
        // alone.
        if (!gift.GetInParents<SideButtonsPanel>()!.IsExpanded)
            _player.Click("Side panel/Expand");
        Host.Run(1);
        Host.Click(gift.MiddleOnScreen);
        Host.Run(1.5);
    }

    /// <summary>
    /// Needs an open offer with exactly one button of this name, otherwise it throws.
    /// </summary>
    private Button Button(string name) => Offers.Current!.Node.GetInChildren<Button>().Single(button => button.Node.Name == name);

    /// <summary>
    /// Waits two seconds after the click so that animations and screen changes can finish before
    /// the next step.
    /// </summary>
    private void Press(string name)
    {
        Host.Click(Button(name).Rect.MiddleOnScreen);
        Host.Run(2);
    }

    /// <summary>Collects rewards until no offer screen is open.</summary>
    private void TakeAll() => Assert.True(Host.RunUntil(() =>
    {
        // Runs once per frame and clicks the first reward button that reacts. Buttons that aren't
        // ready are tried again later, and another kind of offer screen is never clicked, so it
        // makes the wait fail if it stays open.
        if (Offers.Current is Nubbix.UI.Rewards.PresenterScreen gifts && gifts.Node.GetInChildren<Button>().FirstOrDefault(button => button.CanBeClicked) is { } take)
            Host.Click(take.Rect.MiddleOnScreen);
        return Offers.Current is null;
    }, frame: 0.1f));
}
