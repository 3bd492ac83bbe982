/*
 * Builds the shop card for the subscription offer and fills in its price and daily contents.
 * Template must run before OnWake, because it creates _button and puts the labels of _counts on
 * the card. IsShown is false until OnWake has read a price, and again once the player has
 * subscribed.
 */
using System.Globalization;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.Subscription;
using Nubbix.UI.Rewards;
using Nubbix.UI.Subscription;

namespace Nubbix.UI.Shop;

/// <summary>Shop card for the daily parcel subscription, hidden once subscribed. Its button opens the subscription page.</summary>
public sealed class MonthlySubscription : ShopSection
{
    private const string OfferId = "SubTrialWeekly";

    /// <summary>
    /// The order is meals, soaps, eggs. The pictures in Template and the counts in OnWake must keep
    /// the same order, since they are matched by position.
    /// </summary>
    private readonly Label[] _counts = [.. Enumerable.Range(0, 3).Select(_ => new Label { Size = 32, Color = Look.Ink, Align = Align.Left })];

    [Inject] private readonly ISubscriptionService _subscription = null!;
    [Inject] private readonly ISubOfferPresenter _presenter = null!;
    [Inject] private readonly IOffersService _offers = null!;
    [Inject] private readonly IInAppService _inApp = null!;

    private RectNode _button = null!;
    private string? _price;

    public override string Id => "MonthlySubscription";
    public override bool IsShown => _price is not null && !_subscription.IsSubscribed;

    public override RectNode Template()
    {
        _button = Pay("store/price", Look.Level, Open);
        var card = Card(188, "offers/parcel", "shop/parcel", "shop/every-day", _button, Terms("shop/a-week"));
        ((RectNode)card.Find("Story")!).In(-10, -54);
        string[][] pictures = [["foods/cake", "foods/burger", "foods/pancake"], ["soaps/turtle", "soaps/rainbow", "soaps/snowflake"], ["eggs/allreward"]];
        // Groups are 94 units apart: pictures at x -134, -40 and 54, each with its count 50 units
        // further right.
        for (var i = 0; i < pictures.Length; i++)
        {
            card.Add(GiftPicture.Mixed(50, pictures[i]).In(-134 + i * 94, 4));
            card.Add(new RectNode("Count", _counts[i]).Sized(40, 44).In(-84 + i * 94, 4));
        }
        return card;
    }

    protected override void OnWake()
    {
        var offer = _offers.GetOfferById(OfferId);
        _price = _inApp.GetSafeProductPriceString(offer.ProductId);
        _button.Priced(_price);
        var content = ParcelContent.Daily(offer);
        foreach (var (label, count) in _counts.Zip([content.Meals, content.Soaps, content.Eggs]))
            label.Text = count.ToString(CultureInfo.InvariantCulture);
    }

    private async Task Open()
    {
        // Nothing happens if the presenter returns null. Otherwise, waiting for the page keeps the
        // button disabled until that task ends, as Pay enables it again only then.
        if (_presenter.TryShowSubscription("shop_subscription_banner", ignoreTimeout: true) is { } page)
            await page;
    }
}
