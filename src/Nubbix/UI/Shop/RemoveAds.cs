using Nubbix.Game.Services.Monetization;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Shop;

/// <summary>Shop card for "No adverts", which turns off all adverts except optional videos. Shown only while adverts are enabled.</summary>
public sealed class RemoveAds : ShopSection
{
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IOffersService _offers = null!;
    [Inject] private readonly IInAppService _inApp = null!;

    private RectNode _button = null!;
    private string? _price;

    public override string Id => "RemoveAds";
    public override bool IsShown => _price is not null && _ads.IsAdsEnabled;

    private string OfferId => _remoteConfig.GetValue("noAdsOfferId").StringValue;

    public override RectNode Template()
    {
        _button = Pay("store/price", Look.Level, () => _offers.TryReceiveOffer(OfferId, "", showPresenter: false));
        return Card(164, "shop/sleeping-screen", "shop/no-adverts", "shop/no-adverts-story", _button, Terms("shop/for-ever"));
    }

    protected override void OnWake()
    {
        _price = _inApp.GetSafeProductPriceString(_offers.GetOfferById(OfferId).ProductId);
        _button.Priced(_price);
    }
}

/// <summary>
/// Shop card that turns off adverts for one day per video watched. Shown only if adverts were enabled when the shop opened. Once used, it stays visible until the
/// shop closes, so that more days can be added.
/// </summary>
public sealed class TempAds : ShopSection
{
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IOffersService _offers = null!;

    private bool _isOffered;
    private int _quietDays;

    public override string Id => "TempAds";
    public override bool IsShown => _isOffered && (_ads.IsAdsEnabled || _quietDays > 0);

    public override RectNode Template() => Card(164, "shop/sleeping-screen", "shop/quiet-day", "shop/quiet-day-story",
        Pay("shop/video", Look.Mood, Take), Terms("shop/no-money"));

    protected override void OnWake()
    {
        _isOffered = _ads.IsAdsEnabled;
        BindData(() => _quietDays, days => Node.Find("Story")!.Get<PTextLocalization>()!.Tokens = new { days });
    }

    private async Task Take()
    {
        if (await _offers.TryReceiveOffer("QuietDay", "shop", showPresenter: false))
            _quietDays++;
    }
}
