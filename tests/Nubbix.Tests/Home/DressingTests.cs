/*
 * Drives the wardrobe in a simulated game and checks both what the pet wears and what is only
 * tried on. A test starts its own game, opens a wardrobe screen by clicks or by pushing it on the
 * root navigator, lets simulated time run, then reads nodes and services. The worn look comes from
 * the customization service and the tried-on look from the preview service, and several tests rest
 * on the difference. Time moves only when the host runs, so each action needs a run before its
 * result is read.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Tests.Adverts;
using Nubbix.Tests.EggRoom;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Offers;
using Nubbix.UI.Shop;

namespace Nubbix.Tests.Home;

/// <summary>Tests the wardrobe through mouse input.</summary>
public sealed class DressingTests
{
    private static StackNavigator Screens(PetGame game) => game.Resolve<StackNavigator>(NavigatorId.RootScreens);

    /// <summary>
    /// Follows the path down from the current screen's node, one Find for each name, so
    /// "Categories/Hat" looks for Hat beneath Categories. A missing name turns the rest of the walk
    /// into null, and that or a node without a rectangle throws with the whole path in the message.
    /// Nodes outside the current screen can't be reached this way.
    /// </summary>
    private static void Click(PetGame game, string path)
    {
        var place = path.Split('/').Aggregate((Node?)Screens(game).Current!.Node, (node, name) => node?.Find(name)) as RectNode
            ?? throw new ArgumentException($"{path} isn't there", nameof(path));
        game.Host.Click(place.MiddleOnScreen);
        // Gives the screen time to react and finish its transitions, so callers can click or
        // assert right after this returns.
        game.Host.Run(1.5);
    }

    /// <summary>
    /// Expects a game that still shows the home screen. It ends on the screen behind "Mix and
    /// match", two steps into the wardrobe, which matters to tests that go back screen by screen.
    /// </summary>
    private static void OpenWardrobe(PetGame game)
    {
        new Player(game).Click("Bottom panel/Wardrobe");
        // The preview scene loads over several frames, so the helper waits for the service to
        // report it and fails here, not in a later click, if it never comes.
        Assert.True(game.Host.RunUntil(() => game.Resolve<ICustomizationPreviewService>().IsPreviewSceneLoaded()));
        game.Host.Run(2);
        Click(game, "Mix and match");
    }

    [Fact]
    public void The_pet_is_dressed_from_head_to_toe_and_keeps_it_on_after_a_restart()
    {
        // Declared before both games and so disposed after them: the folder has to outlive the
        // second game, which reads what the first one saved.
        using var folder = new TemporaryFolder();
        CustomizationProfile worn;
        // The block ends the first game before the second one starts, so the second can know the
        // outfit only from the folder.
        using (var game = new PetGame(folder.Path))
        {
            OpenWardrobe(game);
            Click(game, "Categories/Hat");
            foreach (var (slot, item) in new[] { ("Hat", "straw_hat"), ("Eyes", "honey_eyes"), ("Brows", "bushy_brows"), ("Nose", "snout_nose"), ("Chin", "bow_chin"), ("Teeth", "nibblers_teeth"), ("Body", "body_strawberry") })
            {
                // The hat category is already open from the click before the loop, so it isn't
                // pressed a second time.
                if (slot != "Hat")
                    Click(game, $"Categories/{slot}");
                Click(game, $"{item}/CustomizationSliderSelectView");
            }
            worn = game.Resolve<ICustomizationService>().CurrentProfile;
            // The list has an order of its own, not the order of dressing: body, brows, chin,
            // eyes, hat, nose, teeth. The hat was put on first but comes fifth.
            Assert.Equal(["body_strawberry", "bushy_brows", "bow_chin", "honey_eyes", "straw_hat", "snout_nose", "nibblers_teeth"], worn.CreateCurrentItemsList().Select(item => item.Id));
            Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
        }
        using var next = new PetGame(folder.Path);
        next.Host.Run(1);
        // The two profiles come from different games, so this holds only because profiles compare
        // by their contents.
        Assert.Equal(worn, next.Resolve<ICustomizationService>().CurrentProfile);
        // Looks at the pet's model as well as the saved data. Single also fails if the hat was
        // attached twice.
        Assert.Equal("models/wardrobe/hats/straw", next.Pet.View!.Find("HatAnchor").Children.Single().Name);
    }

    [Fact]
    public void An_item_priced_in_coins_has_a_dimmed_card_that_does_nothing()
    {
        using var game = new PetGame(tuning: ("customItemsAccessOverrides", """[{"id": "crown_hat", "accessType": "Coins"}]"""));
        var crown = game.Resolve<ICustomizationService>().ActualItemsSetConfig.Items.Single(item => item.Id == "crown_hat");
        game.Host.Do(() => Screens(game).Push<CustomizationItemsScreen>(CustomizationItemsScreen.GetContextDecorator(CustomizationType.Hat)));
        game.Host.Run(3);
        var card = Screens(game).Current!.Node.Find(crown.Id)!;
        // Calls the button's handler directly, so the result doesn't depend on where the card lies
        // in the slider.
        game.Host.Do(card.Get<Button>()!.Click);
        game.Host.Run(1);

        Assert.True(card.Find("Overlay")!.IsActive);
        // The card has none of the views that other tests press to select or unlock an item, so
        // the dimmed card offers no action at all.
        Assert.Empty(card.GetInChildren<CustomizationSliderBaseView>());
        Assert.False(game.Resolve<ICustomizationPreviewService>().IsAnyOfTypeSelected(CustomizationType.Hat));
        Assert.False(Screens(game).Current!.Node.Find("Where to look")!.IsActive);
    }

    /// <summary>
    /// The index is the card's position on the cards screen under the default tuning, so a change
    /// in the order of the stock can break these rows. Card 0 shows a banner that must be pressed
    /// as well, card 1 unlocks with one click and no banner, and card 2 only shows a banner.
    /// </summary>
    [Theory]
    [InlineData(0, nameof(CustomizationSliderSubscribeView), "Unlock", true)]
    [InlineData(1, nameof(CustomizationSliderPremiumForAdView), null, true)]
    [InlineData(2, nameof(CustomizationSliderLockView), "Where to look", false)]
    public void Premium_cards_unlock_their_item_and_a_level_lock_shows_the_way(int index, string view, string? banner, bool unlocks)
    {
        using var game = new PetGame();
        game.Host.Do(() => Screens(game).Push<CustomizationCardsScreen>());
        game.Host.Run(3);
        var screen = Screens(game).Current!.Node;
        var item = screen.GetInChildren<CustomizationSliderItem>().ElementAt(index).Config!;

        Click(game, $"{item.Id}/{view}");
        // A null banner in the row matches the null that SingleOrDefault gives when no banner is
        // shown. Two banners at once would throw.
        Assert.Equal(banner, screen.GetInChildren<CustomizationBaseBanner>().SingleOrDefault()?.Node.Name);
        // The banner of the level lock is left alone, because the last assertion expects it to be
        // still there.
        if (banner == "Unlock")
            Click(game, banner);

        Assert.Equal(unlocks, game.Resolve<ICustomizationService>().CurrentProfile.IsSelected(item));
        // An unlocked item leaves no banner behind, while a locked one keeps its own: for index 2,
        // unlocks is false and one banner must remain.
        Assert.Equal(!unlocks, screen.GetInChildren<CustomizationBaseBanner>().Any());
    }

    [Fact]
    public void A_preview_tries_its_item_on_without_categories_or_banners_and_reports_its_end()
    {
        using var game = new PetGame();
        var (preview, closings) = (game.Resolve<ICustomizationPreviewService>(), 0);
        var owl = game.Resolve<ICustomizationService>().ActualItemsSetConfig.Items.Single(item => item.Id == "owl_hat");
        // The owl hat is handed to the screen as the item to try on, and the callback counts how
        // often the screen reports its end.
        game.Host.Do(() => Screens(game).Push<CustomizationItemsScreen>(CustomizationItemsScreen.GetContextDecorator(CustomizationType.Hat, true, owl, () => closings++)));
        game.Host.Run(3);
        Assert.Same(owl, preview.CurrentPreviewProfile.Hat);

        Click(game, "owl_hat/CustomizationSliderLootBoxLockView");
        var screen = Screens(game).Current!.Node;
        // Both nodes have to be inactive, since either one being active makes the condition true.
        // The click on the locked card just before would be the moment for the banner to appear.
        Assert.False(screen.Find("Categories")!.IsActive || screen.Find("Where to look")!.IsActive);

        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(2);
        // The end must be reported exactly once, and the hat must be gone from the preview as
        // well.
        Assert.Equal((1, true), (closings, preview.IsDefault(CustomizationType.Hat, default)));
    }

    /// <summary>
    /// The previewed item is the owl hat in both rows. Only the first row lists it as a tutorial
    /// item, so the same click must lead to a different advert placement.
    /// </summary>
    [Theory]
    [InlineData("[\"owl_hat\"]", "customPreviewScreenTutorialClose")]
    [InlineData("[\"cat_hat\"]", "customPreviewScreenClose")]
    public void The_caller_of_an_item_preview_continues_after_its_advert(string lessonItems, string placement)
    {
        var (analytics, lastAdvert) = (new RecordedAnalytics(), "");
        using var game = new PetGame(hasAdverts: true, change: container => container.Value<IAnalyticsService>(analytics),
            tuning: [.. AdvertsTests.AtEveryChance, ("rewardForInterEnabled", "false"), ("customizationTutorialItemIds", lessonItems)]);
        var owl = game.Resolve<ICustomizationService>().ActualItemsSetConfig.Items.Single(item => item.Id == "owl_hat");
        // The callback reads the newest advert event at the moment it is called. If it ran before
        // the advert, Last would find no event and throw, or find an earlier one with another
        // placement, so the test checks the order as well as the name.
        game.Host.Do(() => Screens(game).Push<CustomizationItemPreviewScreen>(CustomizationItemPreviewScreen.GetContextDecorator(owl, () =>
            lastAdvert = $"{analytics.Events.Last(one => one.Category == "inter_with_placement").Parameters!["placement"]}")));
        game.Host.Run(3);
        Click(game, "Decline");
        Assert.Equal(placement, lastAdvert);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_on_a_card_puts_its_item_on_only_if_it_selects_immediately(bool selectImmediately)
    {
        using var game = new PetGame();
        var customization = game.Resolve<ICustomizationService>();
        // The hat has to be owned already, otherwise the tap would meet a lock instead of
        // selecting it. First throws if the pet owns no hat.
        var hat = customization.ActualItemsSetConfig.GetConfigsByCustomizationType(CustomizationType.Hat).First(customization.IsItemOwned);
        game.Host.Do(() => Screens(game).Push<CustomizationCardsScreen>());
        game.Host.Run(3);
        var slider = Screens(game).Current!.Node.GetInChildren<CustomizationSlider>().Single();
        game.Host.Do(() => slider.CreateItems([hat], CustomizationType.Hat, selectImmediately));
        game.Host.Run(0.1);
        game.Host.Do(() => slider.ScrollTo(hat, animated: true));
        // The scroll has to finish first, because the click below aims at the card's middle as it
        // is at that moment.
        game.Host.Run(1.2);

        game.Host.Click(((RectNode)slider.Node.Find(hat.Id)!).MiddleOnScreen);
        // The tap tries the hat on in both cases, and the flag decides only whether it is worn
        // too.
        Assert.Same(hat, game.Resolve<ICustomizationPreviewService>().CurrentPreviewProfile.Hat);
        Assert.Equal(selectImmediately, customization.CurrentProfile.IsSelected(hat));
    }

    [Fact]
    public void The_stock_has_unique_ids_and_missing_access_records_can_be_filled_in()
    {
        using var game = new PetGame();
        // The access list starts with a single record, at index 0, so the test can tell whether
        // filling in the others leaves an existing record alone.
        var (items, access) = (WardrobeStock.All.Items, new CustomizationItemsAccessSetConfig([new("owl_hat", CustomizationAccessType.Coins, 7)]));
        access.FillFromConfig(items, game.Resolve<Log>());
        access.ChangeAccessType(0, CustomizationAccessType.Ads);
        Assert.True(items.NoDuplicates() && access.NoDuplicates());
        // Equal counts mean that each item has one record and the owl hat got no second one. Its
        // record stays first and keeps the 7, although its access type was changed.
        Assert.Equal((items.Items.Count, new CustomizationItemAccessConfig("owl_hat", CustomizationAccessType.Ads, 7)), (access.Items.Count, access.Items[0]));

        access.SetAllFree();
        // The expected record is built without a third value, so a 7 left over from before would
        // make this fail.
        Assert.Equal(new("owl_hat", CustomizationAccessType.Free), access.Items[0]);
    }

    [Fact]
    public void A_category_without_items_opens_with_only_the_empty_card()
    {
        using var game = new PetGame();
        game.Host.Do(() => Screens(game).Push<CustomizationItemsScreen>(CustomizationItemsScreen.GetContextDecorator(CustomizationType.Stickers)));
        game.Host.Run(3);
        // With no item in the category, the empty card is the only one left to press, and pressing
        // it must not log an error.
        Click(game, "Nothing/CustomizationSliderSelectView");
        Assert.Equal("Nothing", Assert.Single(Screens(game).Current!.Node.GetInChildren<CustomizationSliderItem>()).Node.Name);
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void Trying_on_changes_only_the_preview_which_unloads_with_the_last_screen()
    {
        using var game = new PetGame();
        var (wardrobe, preview) = (game.Resolve<ICustomizationService>(), game.Resolve<ICustomizationPreviewService>());
        OpenWardrobe(game);
        Click(game, "Categories/Hat");
        Click(game, "straw_hat/Picture");
        // The hat is on in the preview while the worn profile still has none, because a click on
        // the picture only tries it on.
        Assert.Equal(("straw_hat", null), (preview.CurrentPreviewProfile.Hat?.Id, wardrobe.CurrentProfile.Hat?.Id));
        // the bare head is the pet's own, but the player sees the hat
        Assert.Equal("Wear", Word());
        // Covers the wardrobe with the shop and comes back. The card then says "Wearing" again, so
        // the tried-on hat didn't survive the visit.
        game.Host.Do(() => ShopScreen.Open(Screens(game), RandomEgg.SectionId));
        game.Host.Run(1.5);
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(1.5);
        Assert.Equal("Wearing", Word());
        Click(game, "straw_hat/Picture");
        Click(game, "Nothing");
        Assert.Equal("Wearing", Word());

        // The wardrobe, "Mix and match" and the hat category each opened a screen, so three have
        // to close. The handler is read anew in each round because the current screen changes.
        for (var screen = 0; screen < 3; screen++)
        {
            game.Host.Do(((IHeaderSetupProvider)Screens(game).Current!).HeaderSetup.CloseButtonHandler!);
            game.Host.Run(1);
        }
        Assert.Null(preview.CurrentPreviewProfile.Hat);
        Assert.False(preview.IsPreviewSceneLoaded());
        // Checks the game's own list of scenes too, not just what the service reports about
        // itself.
        Assert.Null(game.Host.Game.Scenes.Find(CustomizationPreviewService.SceneName));

        // Reads the label on the empty card's selected view: "Wear" while another hat is tried on,
        // "Wearing" when the preview is bare like the pet. Single throws if the card isn't marked
        // as selected.
        string Word() => Screens(game).Current!.Node.Find("Nothing")!.GetInChildren<CustomizationSliderSelectedView>().Single().Node.GetInChildren<Label>().Single().Text;
    }

    [Fact]
    public void Without_adverts_a_video_item_is_worn_at_once_but_an_egg_item_stays_locked()
    {
        using var game = new PetGame(tuning: PetGame.WardrobesOwnWays);
        var wardrobe = game.Resolve<ICustomizationService>();
        OpenWardrobe(game);
        Click(game, "Categories/Teeth");
        Click(game, "treasure_teeth/CustomizationSliderAdView");
        Assert.Equal("treasure_teeth", wardrobe.CurrentProfile.Teeth?.Id);

        // The egg item answers with a banner instead of being worn, so the teeth from the step
        // before have to stay on. Choosing another card then hides the banner.
        game.Host.Do(Screens(game).Current!.Node.Find("cookie_teeth")!.Get<Button>()!.Click);
        game.Host.Run(1);
        Assert.True(Screens(game).Current!.Node.Find("Where to look")!.IsActive);
        Assert.Equal("treasure_teeth", wardrobe.CurrentProfile.Teeth?.Id);
        Click(game, "treasure_teeth/Picture");
        Assert.False(Screens(game).Current!.Node.Find("Where to look")!.IsActive);
    }

    [Fact]
    public void Leaving_an_egg_room_opened_from_the_wardrobe_leads_back_there()
    {
        using var game = new PetGame(tuning: PetGame.WardrobesOwnWays);
        OpenWardrobe(game);
        Click(game, "Categories/Teeth");
        game.Host.Do(Screens(game).Current!.Node.Find("cookie_teeth")!.Get<Button>()!.Click);
        game.Host.Run(1);
        Click(game, "Where to look");
        // The click on "Where to look" has already started the way to the egg room, so the opener
        // must not start it again.
        new EggOpener(game, isAlreadyLoading: true).Press<EggsCloseButton>();
        // Waits for HasAppeared as well, since the screen can be current before its transition has
        // ended.
        Assert.True(game.Host.RunUntil(() => Screens(game).Current is CustomizationScreen { HasAppeared: true }));
    }

    [Fact]
    public void A_fitting_room_that_failed_to_load_is_loaded_again_by_the_next_screen_and_shown_on_both()
    {
        using var game = new PetGame();
        game.Host.Do(() =>
        {
            // a renderer that was never shown doesn't count as a user of the room
            game.Home.Root.Add(new RectNode("Hidden", new CustomizationPreviewSceneRenderer().Template()) { IsActive = false }).Destroy();
            // The factory throws, so the first screen's attempt to load the room fails and its
            // image stays without a texture.
            game.Host.Game.Scenes.Register(CustomizationPreviewService.SceneName, () => throw new InvalidDataException("No room"));
            Screens(game).Push<CustomizationChestsSliderScreen>();
        });
        game.Host.Run(1);
        // The working scene must be registered before the next screen opens, because opening that
        // screen is what starts the second attempt.
        game.Host.Do(() => game.Host.Game.Scenes.Register(CustomizationPreviewService.SceneName, () => new CustomizationFaceScene()));
        var room = Screens(game).Current!.Node.Find("Fitting room")!.Get<RawImage>()!;
        Assert.Null(room.Texture);
        Click(game, "Mix and match");
        Assert.True(game.Host.RunUntil(game.Resolve<ICustomizationPreviewService>().IsPreviewSceneLoaded));
        game.Host.Do(() => Screens(game).Pop());
        game.Host.Run(1);
        // The first screen's own attempt failed, yet it shows the room that was loaded for the
        // second screen.
        Assert.NotNull(room.Texture);
        game.Host.Do(() => Screens(game).Pop());
        // The room may go only now, when the last screen that used it has closed.
        Assert.True(game.Host.RunUntil(() => !game.Resolve<ICustomizationPreviewService>().IsPreviewSceneLoaded()));
    }

    [Fact]
    public void The_pet_takes_its_hat_off_for_the_bath_and_puts_it_on_again()
    {
        using var game = new PetGame();
        var (player, head) = (new Player(game), game.Pet.View!.Find("HatAnchor"));
        game.Host.Do(() => game.Resolve<ICustomizationService>().TrySelectItem(WardrobeStock.All.Garments[0].Item));
        game.Host.Run(1);
        Assert.True(head.IsActive);
        player.GoTo("Hygiene");
        Assert.True(game.Host.RunUntil(() => !head.IsActive));
        game.Host.Run(1);
        player.GoTo("Mood");
        // Waits for full scale as well as for the active flag, so the hat has to finish growing
        // back.
        Assert.True(game.Host.RunUntil(() => head is { IsActive: true, Scale.X: 1 }));
        // The hat that comes back must not be joined by a second copy.
        Assert.Single(head.Children);
    }

    [Fact]
    public void An_incomplete_look_is_offered_and_a_complete_one_can_be_worn()
    {
        using var game = new PetGame();
        var (wardrobe, look) = (game.Resolve<ICustomizationService>(), WardrobeStock.All.Looks[1]);
        new Player(game).Click("Bottom panel/Wardrobe");
        game.Host.Run(3);
        // Offers have a navigator of their own, so the wardrobe screen stays current below while
        // the offer is open and when it closes.
        var offers = game.Resolve<StackNavigator>(NavigatorId.RootOffers);
        Click(game, look.Id);
        Assert.IsType<CustomizationChestScreenWithOffer>(offers.Current);
        game.Host.Run(1);
        game.Host.Game.Input.Press(Key.Back);
        Assert.True(game.Host.RunUntil(() => offers.Current is null));
        Assert.IsType<CustomizationChestsSliderScreen>(Screens(game).Current);

        game.Host.Do(() =>
        {
            // Unlocking the missing items turns the incomplete look into a complete one, so the
            // same click now opens a full screen instead of an offer.
            foreach (var item in look.Items)
                wardrobe.ForceUnlock(item, isNewItem: true);
        });
        game.Host.Run(1);
        Click(game, look.Id);
        Assert.IsType<CustomizationChestScreen>(Screens(game).Current);
        // Opening the look tries all of it on at once, but it is worn only after "Wear all", whose
        // button then disappears.
        Assert.Equal(look.ChestProfile, game.Resolve<ICustomizationPreviewService>().CurrentPreviewProfile);
        Click(game, "Wear all");
        Assert.Equal(look.ChestProfile, wardrobe.CurrentProfile);
        Assert.False(Screens(game).Current!.Node.Find("Wear all")!.IsActive);
    }
}
