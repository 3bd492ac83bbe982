/*
 * Sells a single offer, whose id comes from the remote config, in a modal with a price button.
 * Template lays it out without any services, and OnStart then fills in the price, connects the
 * button and hides the banner if the config says so. Buy stores the result in _isPurchased, which
 * OnDisappear reads to tell a dismissal from a sale. Each step is tracked under one category with
 * the placement that opened the modal.
 */
using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Offers;

/// <summary>Sells "no adverts" outside of the shop.</summary>
public sealed class NoAdsFullscreenModal : DefaultModal
{
    /// <summary>
    /// PLACEMENT is the key under which GetContextDecorator registers the placement and the
    /// _placement field receives it, so both must use the same one.
    /// </summary>
    private const string PLACEMENT = "NoAdsFullscreenModal/PLACEMENT", Category = "no_ads_offer";

    private bool _isPurchased;

    [Inject] private readonly IAdsMonetizationService _adsService = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IOffersService _offers = null!;
    [Inject] private readonly IInAppService _inApp = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    /// <summary>
    /// Optional, so the modal also opens without the decorator. Track then reports "unknown".
    /// </summary>
    [Inject(PLACEMENT, Optional = true)] private readonly string? _placement = null;

    public required RectNode PurchaseButton { get; init; }

    private string OfferId => _remoteConfig.GetValue("noAdsOfferId").StringValue;
    private bool HidesBanner => _remoteConfig.GetValue("noAdsOfferFullScreenHideBanner").BoolValue;

    public static Action<Container> GetContextDecorator(string placement) => scope => scope.Value(placement, PLACEMENT);

    public static RectNode Template()
    {
        var button = TextButton.Template("Buy", "store/price", Look.Level).Sized(300, 100).In(0, -196);
        return new NoAdsFullscreenModal { PurchaseButton = button }.Build("shop/no-adverts", new Vector2(600, 620), hasCross: true,
            Pieces.Picture("shop/sleeping-screen", 230, 230).In(0, 76), BodyText("shop/no-adverts-story", new Vector2(480, 90), -90), button);
    }

    protected override void OnStart()
    {
        base.OnStart();
        PurchaseButton.Priced(_inApp.GetSafeProductPriceString(_offers.GetOfferById(OfferId).ProductId));
        PurchaseButton.Get<Button>()!.Clicked += () => Waits.Forget(Buy);
        if (HidesBanner)
            _adsService.HideBanner();
        Track("show");
    }

    public override void OnDisappear(Action? onComplete)
    {
        // A sale is tracked as show, button_press, purchase_success, without "close". A cancelled
        // attempt gives purchase_canceled, and "close" follows once the player leaves.
        if (!_isPurchased)
            Track("close");
        if (HidesBanner)
            _adsService.ShowBanner();
        base.OnDisappear(onComplete);
    }

    private async Task Buy()
    {
        Track("button_press");
        // The result must be stored before HandleCloseButtonClick runs, or the closing modal would
        // also track a "close" for a sale.
        _isPurchased = await _offers.TryReceiveOffer(OfferId, "", showPresenter: false);
        Track(_isPurchased ? "purchase_success" : "purchase_canceled");
        if (_isPurchased)
            HandleCloseButtonClick();
    }

    private void Track(string action) => _analytics.TrackEvent(Category, action, new() { ["placement"] = _placement ?? "unknown" });
}
