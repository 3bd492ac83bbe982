/*
 * Tests the shop, the subscription pages, the channel offer and the play wall by clicking through
 * a simulated game. Most tests start a Customer whose tuning replaces single configuration values,
 * written as JSON, and then follow the same path: Open or Show brings up a screen, Page fetches
 * the subscription page, and Press or Click works its buttons. These helpers let game time pass
 * after acting, because screens need a moment to appear. Show also returns a task that completes
 * when the page closes and tells whether the player subscribed. A few tests use PetGame or Arcade
 * directly, where no purchase is involved.
 */
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Shops;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Subscription;
using Nubbix.Tests.EggRoom;
using Nubbix.Tests.MiniGames;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Offers;
using Nubbix.UI.Shop;
using Nubbix.UI.Subscription;

namespace Nubbix.Tests.Store;

public sealed class ShopTests : IDisposable
{
    /// <summary>
    /// Tuning values are JSON, hence the inner quotation marks. The tests of the channel offer set
    /// this address to have something to open.
    /// </summary>
    private static readonly (string, string) Channel = ("channelModalLinkURL", "\"https://nubbix.example/films\"");

    /// <summary>
    /// One folder serves the whole test case, so a second customer continues with the saved data of
    /// the first.
    /// </summary>
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// "days" is the time from taking the last egg to the next visit; a negative value means that the clock was set back. Even then, the wait for new eggs is one
    /// day at most.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0, 3)]
    [InlineData(1.1, 3, 3)]
    [InlineData(-30, 0, 3)]
    public void Three_eggs_a_day_for_three_videos(double days, int then, int aDayLater)
    {
        var start = Customer.At("2026-06-10 12:00");
        using (var customer = new Customer(_folder.Path, start))
        {
            var eggs = customer.Game.Resolve<ILootBoxService>().GetLootBoxesCount();
            var shop = Open(customer, "");
            // The fourth press is one too many: the egg's button is not active any more, and Press
            // does nothing without a button. The count below must therefore rise by 3, not 4.
            for (var i = 0; i < 4; i++)
            {
                Press(customer, shop, "RandomEgg");
                customer.Game.TakeGifts();
                customer.Host.Run(0.5);
            }
            Assert.Equal(eggs + 3, customer.Game.Resolve<ILootBoxService>().GetLootBoxesCount());
            // Inactive buttons have to be included, since a normal search would not find this one.
            Assert.False(shop.Node.GetInChildren<Button>(withInactive: true).First(button => button.Node.Parent!.Name == "RandomEgg").CanBeClicked);
        }

        // With 0.5 days the eggs are still used up, with 1.1 days there are three new ones. After
        // the clock was set back by 30 days, none are there at first.
        using var later = new Customer(_folder.Path, start.AddDays(days));
        var left = later.Game.Resolve<RandomEggs>();
        Assert.Equal(then, left.Left);
        // Slightly more than one day, to be clear of the limit. The same RandomEggs object is
        // asked again, so the change must show in the running game, without a restart.
        later.Host.Skip(TimeSpan.FromHours(24.1));
        Assert.Equal(aDayLater, left.Left);
    }

    [Theory]
    [InlineData("""["RestorePurchases", "Money", "RandomEgg"]""", "RestorePurchases MonthlySubscription RandomEgg")]
    [InlineData("nonsense", "MonthlySubscription RandomEgg RestorePurchases")]
    public void The_configuration_orders_the_sections(string order, string expected)
    {
        // The bare word gets quotation marks to become valid JSON. It is then a text where a list
        // is expected, and the default order applies.
        using var customer = new Customer(_folder.Path, tuning: ("shopSectionsOrder", order == "nonsense" ? "\"nonsense\"" : order));
        var shop = Open(customer, "Money");
        var shown = shop.Node.GetInChildren<ShopSection>().OrderBy(section => section.Node.SiblingIndex).Select(section => section.Id);
        // In the first case, the MonthlySubscription section appears where the configuration says
        // "Money".
        Assert.Equal(expected, string.Join(' ', shown));
    }

    [Fact]
    public void The_shop_scrolls_to_the_wanted_section_also_while_it_is_open()
    {
        using var customer = new Customer(_folder.Path, hasAdverts: true, tuning: ("initialLootBox", "[]"));
        // The content moves behind a fixed view. A greater Y means that it is scrolled further
        // down, so opening at the last section gives a high value to compare with.
        var content = (RectNode)Open(customer, "RestorePurchases").Node.Find("View")!.Find("Sections")!;
        var low = content.AnchoredPosition.Y;
        Open(customer, "MonthlySubscription");
        // The shop was not closed in between. The second call has to scroll the open screen
        // upwards, by clearly more than a rounding difference.
        Assert.True(content.AnchoredPosition.Y < low - 50);

        // the header's egg counter leads to the shop's eggs, but not in the open shop
        var place = content.AnchoredPosition;
        customer.Host.Click(customer.Game.Resolve<Header>().LootBoxAmountPanel.RectTransform.MiddleOnScreen);
        customer.Host.Run(1);
        Assert.Equal(place, content.AnchoredPosition);
    }

    [Fact]
    public void A_quiet_day_that_ends_while_the_shop_is_open_is_offered_again_at_the_next_visit()
    {
        using var customer = new Customer(_folder.Path, hasAdverts: true);
        customer.Host.Do(() => customer.Game.Resolve<IAdsMonetizationService>().DisableAdsTemp(1));
        var shop = Open(customer, "");
        // Two hours outlast the pause, so adverts are back while the shop is still open. Its
        // sections were chosen when it opened, and a section must not appear under the player's
        // finger.
        customer.Host.Skip(TimeSpan.FromHours(2));
        customer.Host.Run(1);
        Assert.Contains(shop.Node.GetInChildren<ShopSection>(), section => section is RemoveAds);
        Assert.DoesNotContain(shop.Node.GetInChildren<ShopSection>(), section => section is TempAds);

        // Closing and opening again builds the list of sections anew, now with the pause on offer.
        customer.Host.Do(() => shop.Navigator.Pop());
        customer.Host.Run(1);
        Assert.Contains(Open(customer, "").Node.GetInChildren<ShopSection>(), section => section is TempAds);
    }

    [Fact]
    public void The_chosen_parcel_is_the_one_that_is_bought_and_then_the_shop_has_none()
    {
        using var customer = new Customer(_folder.Path, Customer.At("2026-06-10 12:00"));
        var meals = customer.Meals;
        var shop = Open(customer, "");
        // The page opens above the shop, which stays below it. That is why the same shop object
        // can be checked after the purchase.
        Press(customer, shop, "MonthlySubscription");
        var page = Page(customer);
        Click(customer, page, "SubTrialYearly");
        // The buy button has to follow the choice. 49.99 is the price of the yearly parcel and
        // shows that the preselected one is no longer meant.
        Assert.Contains("49.99", page.Node.GetInChildren<Button>().Single(button => button.Node.Name == "Buy").Node.GetInChildren<Label>().First().Text, StringComparison.Ordinal);
        Click(customer, page, "Buy");
        customer.Answer("store/buy");
        customer.Game.TakeGifts();
        customer.Host.Run(1);

        Assert.True(customer.Game.Resolve<ISubscriptionService>().IsSubscribed);
        // The first parcel of the yearly subscription brings 5 meals as soon as it is bought; the
        // one of the next day brings the total to 10.
        Assert.Equal(meals + 5, customer.Meals);
        Assert.DoesNotContain(shop.Node.GetInChildren<ShopSection>(), section => section is MonthlySubscription);
        Assert.Empty(customer.Errors);

        // the next day's parcel also arrives while the game stays open
        customer.Host.Skip(TimeSpan.FromDays(1));
        customer.Host.Run(1);
        customer.Game.TakeGifts();
        Assert.Equal(meals + 10, customer.Meals);
    }

    /// <summary>
    /// The gift is for coming back from the link, whether or not the player closed the offer before
    /// leaving the game.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Returning_from_the_channel_link_gives_one_gift(bool isClosedBefore)
    {
        using var customer = new Customer(_folder.Path, tuning: Channel);
        var (offers, presenter, meals) = (customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers), customer.Game.Resolve<ChannelSubscriptionOfferPresenter>(), customer.Meals);
        customer.Host.Do(() => Assert.True(presenter.TryPresent()));
        customer.Host.Run(1);
        customer.Host.Click(((RectNode)offers.Current!.Node.Find("Green")!).MiddleOnScreen);
        if (isClosedBefore)
            customer.Host.Game.Input.Press(Key.Back);
        customer.Host.Run(1);
        // Losing and regaining the focus imitates the trip to the browser. It happens twice, but
        // only the first return may give the 3 meals.
        for (var i = 0; i < 2; i++)
        {
            customer.Host.Game.SetFocus(false);
            customer.Host.Run(1);
            customer.Host.Game.SetFocus(true);
            customer.Host.Run(1);
            customer.Game.TakeGifts();
        }
        Assert.Equal(meals + 3, customer.Meals);
        Assert.Null(offers.Current);
        // Once the gift has been given, the offer must not come up again.
        customer.Host.Do(() => Assert.False(presenter.TryPresent()));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("https://nubbix.example/terms", "")]
    [InlineData("https://nubbix.example/terms", "https://nubbix.example/privacy")]
    public void Legal_links_appear_only_if_their_address_is_set(string terms, string privacy)
    {
        using var customer = new Customer(_folder.Path, tuning: [("termsLink", $"\"{terms}\""), ("privacyLink", $"\"{privacy}\"")]);
        Show(customer, "white");
        var page = Page(customer);
        // The names are collected in an array first, because a click changes the game while the
        // buttons would still be enumerated. A link without an address has no button and is not in
        // the list.
        foreach (var word in page.Node.GetInChildren<Button>().Select(button => button.Node.Name).Where(name => name is "sub/terms" or "sub/privacy").ToArray())
            Click(customer, page, word);
        // Links.Asked records the addresses that the game wanted to open. They must match the
        // configured ones in order, with the missing ones left out.
        Assert.Equal(new[] { terms, privacy }.Where(address => address != ""), customer.Host.Game.Links.Asked);
    }

    [Fact]
    public void The_channel_offer_appears_once_after_a_mini_game()
    {
        using var arcade = new Arcade(tuning: Channel);
        var offers = arcade.Game.Resolve<StackNavigator>(NavigatorId.RootOffers);
        // The loop runs twice: the first mini game must bring up the offer, the second must not.
        // It ends through the return in the second round.
        for (var isFirst = true; ; isFirst = false)
        {
            arcade.Load();
            arcade.Host.Do(arcade.Play.Quit);
            Assert.True(arcade.Host.RunUntil(() => arcade.IsHome));
            // In the second round the full five seconds pass without an offer. Waiting for
            // HasAppeared makes sure that the back key pressed next reaches a screen that is ready
            // for it.
            Assert.Equal(isFirst, arcade.Host.RunUntil(() => offers.Current is ChannelSubscriptionModal { HasAppeared: true }, mostSeconds: 5));
            if (!isFirst)
                return;
            arcade.Host.Game.Input.Press(Key.Back);
            Assert.True(arcade.Host.RunUntil(() => offers.Current is null));
        }
    }

    [Fact]
    public void The_last_egg_leads_to_the_channel()
    {
        // Two eggs are enough to show that the offer waits for the last one.
        using var game = new PetGame(tuning: [Channel, ("initialLootBox", """[{"type": "Color", "count": 2}]""")]);
        var (offers, opener) = (game.Resolve<StackNavigator>(NavigatorId.RootOffers), new EggOpener(game));
        // The condition also does the work: each check plays the egg room one step further, until
        // an offer is open. The message is built after the run and so names the state in which the
        // opener got stuck.
        Assert.True(game.Host.RunUntil(() =>
        {
            if (offers.Current is null)
                opener.Play();
            return offers.Current is ChannelSubscriptionModal;
        }, mostSeconds: 120), $"stuck in {opener.State}");
        Assert.Equal(0, opener.Boxes.GetLootBoxesCount());
    }

    /// <summary>With invalid settings for the subscription page, the default page is shown, and its close button works.</summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("""[{"variantId": "white", "screenType": "White", "products": []}]""")]
    [InlineData("""[{"variantId": "white", "screenType": "Unheard", "products": [{"offerId": "SubTrialWeekly", "periodText": "Week", "buttonText": "{0}"}]}]""")]
    [InlineData("""[{"variantId": "white", "screenType": "White", "products": [{"offerId": "SubTrialWeekly"}]}]""")]
    [InlineData("""[{"variantId": "white", "screenType": "White", "products": [{"offerId": "SubTrialWeekly", "periodText": "Week", "buttonText": "{1}"}]}]""")]
    [InlineData("""[{"variantId": "white", "screenType": "White", "products": [{"offerId": "Nothing", "periodText": "Week", "buttonText": "{0}"}]}]""")]
    public void An_invalid_page_falls_back_to_the_default(string variants)
    {
        // The cases are an empty list, a page without products, an unknown screen type, a product
        // without a button text, a placeholder {1} although only {0} is filled in, and an offer
        // that does not exist. Each is the only page of its list, so none is left to show.
        using var customer = new Customer(_folder.Path, tuning: [("subScreensVariants", variants), ("subScreenVariantId", "\"white\"")]);
        var answer = Show(customer, "white");
        var page = Page(customer);
        Assert.Equal("white_multiple_products", page.Node.GetInChildren<SubPageVariant>().Single().Settings.VariantId);
        Click(customer, page, "Close");
        Assert.True(customer.Host.RunUntil(() => answer.IsCompleted));
        // The result is false because the player closed the page without subscribing.
        Assert.False(answer.Result);
        Assert.Null(customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers).Current);
    }

    [Fact]
    public void An_unreadable_list_of_pages_from_the_server_gives_the_default_page()
    {
        // The value comes from the experiments server this time, not from the tuning, and is not
        // even JSON. The whole list is then unusable, so the request for "features", a page that
        // normally exists, also gives the default.
        using var customer = new Customer(_folder.Path, change: container => container.Value<ISplitwell>(new Experiments(("subScreensVariants", "nonsense"))));
        Show(customer, "features");
        Assert.Equal("white_multiple_products", Page(customer).Node.GetInChildren<SubPageVariant>().Single().Settings.VariantId);
    }

    /// <summary>
    /// These are pages of the configuration that the game has without any tuning. The test makes
    /// sure that none of them fails while it is built, shown or closed.
    /// </summary>
    [Theory]
    [InlineData("white")]
    [InlineData("wheel")]
    [InlineData("cards")]
    [InlineData("chest")]
    [InlineData("features")]
    [InlineData("video")]
    public void Every_page_opens_and_can_be_closed(string variant)
    {
        using var customer = new Customer(_folder.Path);
        var answer = Show(customer, variant);
        var page = Page(customer);
        Assert.Equal(variant, page.Node.GetInChildren<SubPageVariant>().Single().Settings.VariantId);
        Click(customer, page, "Close");
        Assert.True(customer.Host.RunUntil(() => answer.IsCompleted));
        Assert.Empty(customer.Errors);
    }

    [Theory]
    [InlineData("own")]
    [InlineData("unknown")]
    public void A_page_may_sell_an_offer_that_the_default_page_does_not_know(string variant)
    {
        // The list of offers is replaced as well, so the offers of the default page are gone and
        // it could sell nothing. A request for an unknown page must therefore lead to the only one
        // that works.
        using var customer = new Customer(_folder.Path, tuning:
        [
            ("offers", """[{"id": "Own", "type": "Product", "productId": "parcel_yearly"}]"""),
            ("subScreensVariants", """[{"variantId": "own", "screenType": "Video", "products": [{"offerId": "Own", "periodText": "Year", "buttonText": "Yes", "nearButtonText": "Only {0}"}]}]"""),
        ]);
        Show(customer, variant);
        // The placeholder {0} in the text is replaced by the price of the yearly parcel.
        Assert.Contains(Page(customer).Node.GetInChildren<Label>(), label => label.Text == "Only 49.99 €");
    }

    /// <summary>
    /// Null stands for a missing text in the settings of the page, in its descriptions and in its
    /// products. The wanted page has to appear all the same, not the default one.
    /// </summary>
    [Theory]
    [InlineData("features", "featuresSubScreenSettings", """{"title": null, "featuresDesc": null, "adsButtonText": null, "showTwoButtons": true}""")]
    [InlineData("cards", "featuresDescriptionsPerOffers", """[{"offerId": "SubTrialWeekly", "shortDescription": null, "descriptions": null}]""")]
    [InlineData("own", "subScreensVariants", """[{"variantId": "own", "screenType": "Video", "policyText": null, "products": [{"offerId": "SubTrialWeekly", "periodText": null, "buttonText": "{0}", "nearButtonText": null}]}]""")]
    public void Texts_may_be_missing(string variant, string key, string value)
    {
        using var customer = new Customer(_folder.Path, tuning: (key, value));
        Show(customer, variant);
        Assert.Equal(variant, Page(customer).Node.GetInChildren<SubPageVariant>().Single().Settings.VariantId);
        Assert.Empty(customer.Errors);
    }

    [Fact]
    public void The_features_page_shows_every_configured_text()
    {
        using var customer = new Customer(_folder.Path, tuning:
        [
            ("offers", """[{"id": "Own", "type": "Product", "productId": "parcel_yearly"}]"""),
            ("subScreensVariants", """[{"variantId": "own", "screenType": "Features", "products": [{"offerId": "Own", "periodText": "Year", "buttonText": "Yes"}]}]"""),
            ("featuresSubScreenSettings", """{"featuresDesc": ["No adverts", "", "Only {0}"]}"""),
        ]);
        Show(customer, "own");
        // Of the three configured texts, the empty one gets no line and the last one gets the
        // price. Labels that are switched off are ignored, as the player does not see them.
        Assert.Equal(["No adverts", "Only 49.99 €"],
            Page(customer).Node.GetInChildren<FeatureDesc>().Single().Node.GetInChildren<Label>().Where(label => label.Node.IsActiveInTree).Select(label => label.Text));
    }

    [Theory]
    [InlineData("White")]
    [InlineData("Chest")]
    public void A_page_for_one_product_sells_the_first(string screen)
    {
        // In a raw string with two dollar signs, only double braces insert a value. The single
        // braces of {0} reach the game unchanged, which puts the price there.
        using var customer = new Customer(_folder.Path, tuning: ("subScreensVariants", $$"""
            [{"variantId": "one", "screenType": "{{screen}}", "products": [
              {"offerId": "SubTrialMonthly", "buttonText": "Buy", "nearButtonText": "Only<br>{0}"}, {"offerId": "SubTrialYearly", "buttonText": "Buy", "nearButtonText": "Only<br>{0}"}]}]
            """));
        Show(customer, "one");
        // Both products carry a text that starts with "Only", but just the first may be shown:
        // 9.99 belongs to the monthly parcel. The <br> has become a line break.
        Assert.Equal(["Only\n9.99 €"], Page(customer).Node.GetInChildren<Label>().Select(label => label.Text).Where(text => text.StartsWith("Only", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData("SubTrialWeekly", true)]
    [InlineData("FoodSetSmall", false)]
    public void Only_a_subscription_closes_the_page_that_sells_it(string offer, bool closes)
    {
        using var customer = new Customer(_folder.Path, tuning:
            ("subScreensVariants", $$"""[{"variantId": "one", "screenType": "White", "products": [{"offerId": "{{offer}}", "buttonText": "Buy"}]}]"""));
        var answer = Show(customer, "one");
        Click(customer, Page(customer), "Buy");
        customer.Answer("store/buy");
        customer.Game.TakeGifts();
        customer.Host.Run(1);
        Assert.Equal(closes, answer.IsCompleted);
        // After buying food, the page must be open and fully visible again, because the player
        // still has no subscription.
        Assert.Equal(!closes, customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers).Current is SubscriptionModal { HasAppeared: true });
    }

    [Theory]
    [InlineData("SubTrialMonthly", "SubTrialMonthly")]
    [InlineData("Nothing", null)]
    public void The_configuration_chooses_the_open_card(string prior, string? open)
    {
        using var customer = new Customer(_folder.Path, tuning: ("netflixSubScreenPriorOfferId", $"\"{prior}\""));
        Show(customer, "cards");
        // The card that is open cannot be clicked, and that is how it is recognised. An unknown
        // offer leaves every card closed, so the result is null; two open cards would make
        // SingleOrDefault throw.
        Assert.Equal(open, Page(customer).Node.GetInChildren<ProductOffer>().SingleOrDefault(card => !card.Node.Get<Button>()!.IsInteractable)?.Product.OfferId);
    }

    [Fact]
    public void The_toggle_between_two_products_switches_on_its_knob_and_on_its_label()
    {
        // Leaves out three steps of the page, so that less stands between its opening and the
        // toggle.
        using var customer = new Customer(_folder.Path, tuning: ("videoSubScreenStepsToExclude", """["meals", "soaps", "eggs"]"""));
        Show(customer, "video");
        var page = Page(customer);
        var toggle = page.Node.GetInChildren<TwoProductsSwitch>().Single();
        var label = toggle.Node.GetInChildren<Label>().Single();
        // With two products, the second switch must lead back to this first text.
        var other = label.Text;
        Click(customer, page, "Knob");
        Assert.NotEqual(other, label.Text);
        // The label is clicked by its position, since it is no button that Click could find by
        // name.
        customer.Host.Click(label.Rect.MiddleOnScreen);
        Assert.Equal(other, label.Text);
    }

    [Fact]
    public void The_video_page_can_have_a_light_cross_that_appears_later()
    {
        using var customer = new Customer(_folder.Path, tuning:
        [
            ("videoSubScreenCloseBtnLightColor", "true"),
            ("subScreensVariants", """[{"variantId": "late", "screenType": "Video", "closeButtonDelay": 3, "products": [{"offerId": "SubTrialWeekly", "buttonText": "{0}"}]}]"""),
        ]);
        Show(customer, "late");
        // Find also returns a node that is switched off, which is needed while the cross is
        // hidden.
        var cross = Page(customer).Node.Find("Close")!;
        // One second has passed since the page was requested, of the three that the cross has to
        // wait. The next three seconds take it beyond the delay.
        Assert.False(cross.IsActive);
        customer.Host.Run(3);
        Assert.Equal(Look.Off, cross.GetInChildren<Image>().Single().Color);
    }

    [Fact]
    public void The_cards_page_can_have_a_text_button_in_place_of_its_cross()
    {
        using var customer = new Customer(_folder.Path, tuning: ("netflixSubScreenUseClassicCloseBtn", "false"));
        var answer = Show(customer, "cards");
        var page = Page(customer);
        Assert.Equal("Not now", page.Node.Find("Close")!.GetInChildren<Label>().Single().Text);
        Click(customer, page, "Close");
        // The button looks different but keeps the name "Close" and its meaning: the page ends
        // without a subscription.
        Assert.True(answer is { IsCompleted: true, Result: false });
    }

    [Theory]
    [InlineData("Exclusive offer", typeof(CustomizationChestScreenWithOffer))]
    [InlineData("Subscription offer", typeof(SubscriptionModal))]
    public void An_offer_card_tells_its_screen_that_it_was_accepted(string card, Type opened)
    {
        using var customer = new Customer(_folder.Path);
        var modals = customer.Game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        customer.Host.Do(() => modals.Enqueue<OfferCardsModal>());
        customer.Host.Run(1);
        // The buttons of the cards are told apart by the name of the node above them.
        customer.Host.Click(modals.Current!.Node.GetInChildren<Button>().Single(button => button.Node.Parent!.Name == card).Rect.MiddleOnScreen);
        Assert.IsType(opened, customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers).Current);
    }

    [Theory]
    [InlineData(ShopPrice.Type.Ads, 1)]
    [InlineData(ShopPrice.Type.Coins, 0)]
    public void A_soap_comes_for_a_video_and_never_for_coins(ShopPrice.Type price, int soaps)
    {
        using var game = new PetGame();
        var before = Count();
        // A placeholder until Do has started the command; RunUntil then looks at the real task.
        var buying = Task.CompletedTask;
        game.Host.Do(() => buying = Command.Create<ReceiveSoap>(game.Home.Container).SetItem(SoapType.Turtle, new ShopPrice(price)).Execute());
        Assert.True(game.Host.RunUntil(() => buying.IsCompleted));
        // A failed task counts as completed too, so the run ends in both cases. The task wraps the
        // error, and the message is in the inner exception. With a video there is no error, and
        // the message is null.
        Assert.Equal((soaps, soaps == 0 ? "Cannot pay" : null), (Count() - before, buying.Exception?.InnerException?.Message));

        int Count() => game.Resolve<IWashingService>().GetSoapRecordByType(SoapType.Turtle).Count;
    }

    [Fact]
    public void A_food_box_holds_the_configured_foods()
    {
        // The first entry has no type and the last has no count.
        using var game = new PetGame(tuning: ("adsBoxFoods", """[{"count": 2}, {"type": 3, "count": 1}, {"type": 4}]"""));
        var before = Count();
        game.Host.Do(() => Command.Create<ReceiveAdsFoodBox>(game.Home.Container).Execute());
        game.Host.Run(1);
        game.TakeGifts();
        // A missing type counts as food 0, which gets 2 pieces, and a missing count as 0, so food
        // 4 gets none. Only the first five foods are compared.
        Assert.Equal([2, 0, 0, 1, 0], Count().Zip(before, (now, then) => now - then).Take(5));

        // Counts in the order of the enum's values, so that the position in the array is the
        // number of the food.
        int[] Count() => [.. Enum.GetValues<FoodType>().Select(food => game.Foods.GetFoodRecordByType(food).Count)];
    }

    [Fact]
    public void The_configuration_can_override_subscription_descriptions()
    {
        // The second entry names an offer but no texts at all, and must not disturb the first.
        using var customer = new Customer(_folder.Path, tuning: ("featuresDescriptionsPerOffers",
            """[{"offerId": "SubTrialMonthly", "shortDescription": "Only {0}", "descriptions": [{"type": "RandomSoapByDay", "text": "Soap for {0}"}]}, {"offerId": "SubTrialYearly"}]"""));
        Show(customer, "cards");
        var words = Page(customer).Node.GetInChildren<Label>().Select(label => label.Text);
        // The page has many other labels. Those that start with "On" or "So" are the two
        // configured texts, both with the price filled in.
        Assert.Equal(["Only 9.99 €", "Soap for 9.99 €"], words.Where(text => text is ['O', 'n', ..] or ['S', 'o', ..]));
    }

    /// <summary>
    /// The play wall is an offer that blocks a mini game when the pet is too tired. Only a video advert lets the player go on.
    /// </summary>
    [Theory]
    [InlineData("Watch", true)]
    [InlineData("Close", false)]
    public void Only_a_watched_video_passes_the_play_wall(string button, bool isPassed)
    {
        using var customer = new Customer(_folder.Path);
        // Starts with the opposite of the expected answer, so the test fails if the offer never
        // sets it.
        var answer = Task.FromResult(!isPassed);
        customer.Host.Do(() => answer = customer.Game.Resolve<IInAppMonetizationService>().ShowOfferAt(new Placement(OfferPlacement.PlayWall)));
        var page = Page(customer);
        Assert.Equal("playwall", page.Node.GetInChildren<SubPageVariant>().Single().Settings.VariantId);
        Click(customer, page, button);
        Assert.True(customer.Host.RunUntil(() => answer.IsCompleted));
        Assert.Equal(isPassed, answer.Result);
    }

    /// <summary>After the video, the features page records a close event, as after a click on its close button. The other page just closes.</summary>
    [Theory]
    [InlineData("features", "Ads", 1)]
    [InlineData("playwall", "Watch", 0)]
    public void A_video_passes_either_page_of_the_play_wall(string variant, string button, int closings)
    {
        // The customer is disposed before the log is read, so that the events of the session are
        // in the file.
        using (var customer = new Customer(_folder.Path, tuning: ("playWallSubScreenVariantId", $"\"{variant}\"")))
        {
            var answer = Task.FromResult(false);
            customer.Host.Do(() => answer = customer.Game.Resolve<IInAppMonetizationService>().ShowOfferAt(new Placement(OfferPlacement.PlayWall)));
            Click(customer, Page(customer), button);
            Assert.True(customer.Host.RunUntil(() => answer.IsCompleted));
            Assert.True(answer.Result);
        }
        // Counts the lines about closing: one for the features page, none for the other.
        Assert.Equal(closings, File.ReadLines(Path.Combine(_folder.Path, "events.log")).Count(line => line.Contains("subscription_close", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Without an impact, the result is 0.6 * 180 * 60 = 6480 seconds. An impact of 0.051 shortens
    /// it to 1437. The cast drops the fraction of a second before comparing.
    /// </summary>
    [Theory]
    [InlineData(0.6f, 0.051f, 180, 1437)]
    [InlineData(0.6f, 0, 180, 6480)]
    public void The_energy_refill_time_follows_from_the_rates(float missing, float impact, long drain, int seconds) =>
        Assert.Equal(seconds, (int)EnergyRefillTimer.TimeToRefill(missing, impact, drain));

    /// <summary>
    /// Also works while the shop is open, in which case it scrolls to the section. An empty section
    /// name asks for none in particular.
    /// </summary>
    private static ShopScreen Open(Customer customer, string section)
    {
        var screens = customer.Game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        customer.Host.Do(() => ShopScreen.Open(screens, section));
        customer.Host.Run(1.5);
        return Assert.IsType<ShopScreen>(screens.Current);
    }

    /// <summary>
    /// Asks for a page by its variant and ignores the time that normally has to pass between two of
    /// them. The page may not be visible yet on return; Page waits for it.
    /// </summary>
    private static Task<bool> Show(Customer customer, string variant)
    {
        var answer = Task.FromResult(true);
        customer.Host.Do(() => answer = Answer(customer.Game.Resolve<ISubOfferPresenter>().TryShowSubscription("test", ignoreTimeout: true, variant)!));
        return answer;
    }

    /// <summary>
    /// Turns the screen, which can only be awaited, into a task whose completion and result a test
    /// can read at any moment.
    /// </summary>
    private static async Task<bool> Answer(IAwaitableScreen screen) => await screen;

    /// <summary>
    /// Lets the page appear first, and fails if another screen or none is in front.
    /// </summary>
    private static SubscriptionModal Page(Customer customer)
    {
        customer.Host.Run(1);
        return Assert.IsType<SubscriptionModal>(customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers).Current);
    }

    /// <summary>
    /// A missing section is an error, but a section without an active button is not: the click is
    /// then left out. The test of the daily eggs relies on this.
    /// </summary>
    private static void Press(Customer customer, ShopScreen shop, string section)
    {
        var card = shop.Node.GetInChildren<ShopSection>().Single(one => one.Id == section);
        if (card.Node.GetInChildren<Button>().FirstOrDefault() is { } button)
            customer.Host.Click(button.Rect.MiddleOnScreen);
        customer.Host.Run(1);
    }

    /// <summary>
    /// Single makes the test fail if the name is missing or belongs to several buttons. The second
    /// afterwards gives the page time to react.
    /// </summary>
    private static void Click(Customer customer, SubscriptionModal page, string button)
    {
        customer.Host.Click(page.Node.GetInChildren<Button>().Single(one => one.Node.Name == button).Rect.MiddleOnScreen);
        customer.Host.Run(1);
    }
}
