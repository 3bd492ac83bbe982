using Nubbix.Services.Analytics;
using Nubbix.Services.Offers;
using Nubbix.Tests.Home;
using Nubbix.Tests.Services;
using Nubbix.UI.Offers;
using Nubbix.UI.Store;

using OfferType = Nubbix.Game.Services.Monetization.OfferType;

namespace Nubbix.Tests.Store;

public sealed class CounterTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void The_age_check_rejects_invalid_years_and_is_passed_only_once()
    {
        using var customer = new Customer(_folder.Path, tuning: ("showAgeModal", "true"));
        var alerts = customer.Game.Resolve<QueueNavigator>(NavigatorId.RootAlerts);
        var meals = customer.Meals;
        var purchase = Ask();

        // birth years that are implausible or make the player too young are rejected
        foreach (var year in new[] { "2013", "0000", "2026" })
        {
            Type(year);
            Assert.IsType<AgeAlert>(alerts.Current);
        }
        Type("201");
        Press("Erase");
        Type("12");
        Assert.IsNotType<AgeAlert>(alerts.Current);
        customer.Host.Run(1);
        customer.Answer("store/not-now");
        Assert.True(Refused(purchase));
        Assert.Equal(meals, customer.Meals);

        Assert.True(customer.Buy("FoodSetSmall"));

        Task<bool> Ask()
        {
            var asked = Task.FromResult(true);
            customer.Host.Do(() => asked = customer.Offers.TryReceiveOffer("FoodSetSmall", "test"));
            customer.Host.Run(1);
            return asked;
        }

        void Type(string digits)
        {
            foreach (var digit in digits)
                Press($"{digit}");
            customer.Host.Run(1.5);
        }

        void Press(string key) => customer.Host.Click(((RectNode)alerts.Current!.Node.Find("Popup")!.Find(key)!).MiddleOnScreen);
    }

    [Fact]
    public void Closing_the_age_check_opens_no_store_sheet()
    {
        using var customer = new Customer(_folder.Path, tuning: ("showAgeModal", "true"));
        var alerts = customer.Game.Resolve<QueueNavigator>(NavigatorId.RootAlerts);
        customer.Host.Do(() => _ = customer.Offers.TryReceiveOffer("FoodSetSmall", "test"));
        customer.Host.Run(1);
        Assert.IsType<AgeAlert>(alerts.Current);
        customer.Host.Game.Input.Press(Key.Back);
        customer.Host.Run(2);
        Assert.Null(alerts.Current);
    }

    [Fact]
    public void The_year_can_be_typed_and_an_invalid_one_shows_a_hint()
    {
        using var customer = new Customer(_folder.Path, tuning: ("showAgeModal", "true"));
        var alerts = customer.Game.Resolve<QueueNavigator>(NavigatorId.RootAlerts);
        customer.Host.Do(() => _ = customer.Offers.TryReceiveOffer("FoodSetSmall", "test"));
        customer.Host.Run(1);
        Type(Key.Digit1, Key.Digit5, Key.Digit0, Key.Digit3);
        Assert.Contains(alerts.Current!.Node.GetInChildren<Label>(), label => label.Text.StartsWith("Only the year", StringComparison.Ordinal));
        Type(Key.Digit2, Key.Erase, Key.Digit1, Key.Digit9, Key.Digit9, Key.Digit0);
        Assert.IsType<StoreSheet>(alerts.Current);

        void Type(params Key[] keys)
        {
            Array.ForEach(keys, customer.Host.Game.Input.Press);
            customer.Host.Run(1.5);
        }
    }

    [Fact]
    public void The_plus_beside_the_shelf_leads_to_more_food()
    {
        using var customer = new Customer(_folder.Path);
        var player = new Player(customer.Game);
        var offers = customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers);
        var meals = customer.Meals;
        player.GoTo("Satiety");
        customer.Host.Click(((RectNode)player.CareScreens.Current!.Node.Find("More")!).MiddleOnScreen);
        customer.Host.Run(1);

        // after "not now" the screen stays open and its buttons work again
        foreach (var answer in new[] { "store/not-now", "store/buy" })
        {
            var modal = Assert.IsType<SetModal>(offers.Current);
            customer.Host.Click(modal.Node.GetInChildren<Button>().Single(button => button.Node.Name == "FoodSetSmall").Rect.MiddleOnScreen);
            customer.Host.Run(1);
            customer.Answer(answer);
        }
        Assert.True(customer.Host.RunUntil(() =>
        {
            if (offers.Current is { } screen && screen.Node.GetInChildren<Button>().FirstOrDefault(button => button.CanBeClicked) is { } take)
                customer.Host.Click(take.Rect.MiddleOnScreen);
            return offers.Current is null;
        }, frame: 0.1f));
        Assert.Equal(meals + 25, customer.Meals);
        Assert.Empty(customer.Errors);
    }

    /// <summary>A type without a set of its own sells food, and its events have no category.</summary>
    [Theory]
    [InlineData(OfferType.Food, "FoodSetSmall", "food_set_modal", "food_set_modal")]
    [InlineData(OfferType.GardenTools, "GardenSetSmall", "garden_tools_set_modal", "garden_set_modal")]
    [InlineData(OfferType.Chest, "FoodSetSmall", "", "")]
    public void A_sold_set_is_reported_under_its_type(OfferType type, string button, string category, string soldCategory)
    {
        var analytics = new RecordedAnalytics();
        using var customer = new Customer(_folder.Path, change: container => container.Value<IAnalyticsService>(analytics));
        var offers = customer.Game.Resolve<StackNavigator>(NavigatorId.RootOffers);
        customer.Host.Do(() => offers.Push<SetModal>(SetModal.GetContextDecorator(type)));
        customer.Host.Run(1);
        customer.Host.Click(offers.Current!.Node.GetInChildren<Button>().Single(one => one.Node.Name == button).Rect.MiddleOnScreen);
        customer.Host.Run(1);
        customer.Answer("store/buy");
        Assert.Equal([(category, "show"), (category, "close"), (soldCategory, "purchased")],
            analytics.Events.Where(one => one.Category == category || one.Category == soldCategory).Select(one => (one.Category, one.Action)));
    }

    private static bool Refused(Task<bool> purchase) => purchase.IsCompletedSuccessfully && !purchase.Result;
}
