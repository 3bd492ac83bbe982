using Nubbix.Game.Services.Monetization;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Shop;

/// <summary>For whoever meets adverts between the rooms: afterwards there are only videos that he asks for.</summary>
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

/// <summary>The same for one day, and for one video. It stays as long as the shop is open, for whoever wants two days.</summary>
public sealed class TempAds : ShopSection
{
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IOffersService _offers = null!;

    private int _quietDays;

    public override string Id => "TempAds";
    public override bool IsShown => _ads.IsAdsEnabled || _quietDays > 0;

    public override RectNode Template() => Card(164, "shop/sleeping-screen", "shop/quiet-day", "shop/quiet-day-story",
        Pay("shop/video", Look.Mood, Take), Terms("shop/no-money"));

    protected override void OnWake() => BindData(() => _quietDays, days => Node.Find("Story")!.Get<PTextLocalization>()!.Tokens = new { days });

    private async Task Take()
    {
        if (await _offers.TryReceiveOffer("QuietDay", "shop", showPresenter: false))
            _quietDays++;
    }
}
