using Corvadel.InApp;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Subscription;
using Nubbix.UI.Offers;

namespace Nubbix.UI.Subscription;

/// <summary>Presents the daily parcel on one of several pages. Whoever awaits it hears whether the player has it now, or has passed the play wall in another way.</summary>
public sealed class SubscriptionModal : OfferScreen
{
    private const string Placement = "SubscriptionModal/PLACEMENT", Override = "SubscriptionModal/VariantOverride";

    private readonly RectNode _loader = new RectNode("Loader", new Image { Color = Color.Hex("4A3A6E").WithAlpha(0.45f), IsTouchable = true }, Icon.Template("restore", Color.White, 120)).Stretch();

    private SubPageVariant _page = null!;
    private bool _isWorking;
    private int _purchasingAttempts;

    [Inject] private readonly IOffersService _offers = null!;
    [Inject] private readonly IInAppService _inApp = null!;
    [Inject] private readonly ISubscriptionService _subscription = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject(NavigatorId.RootModals)] private readonly QueueNavigator _modals = null!;
    [Inject(Placement, Optional = true)] private readonly string? _placement = null;

    private bool HidesBanner => _remoteConfig.GetValue("subScreenHideBanner").BoolValue;
    private Dictionary<string, object> Tracked => new() { ["placement"] = _placement ?? "unknown", ["variant"] = _page.Settings.VariantId };

    public static Action<Container> GetContextDecorator(string placement, string variantIdOverride = "") => scope =>
    {
        scope.Value(placement, Placement);
        scope.Value(variantIdOverride, Override);
    };

    public static RectNode Template(Container scope)
    {
        var page = scope.Resolve<SubscriptionPages>().Next(scope.TryResolve<string>(Override) ?? "");
        var modal = new SubscriptionModal { _page = page };
        modal._loader.IsActive = false;
        return modal.Build(page.Template(), modal._loader);
    }

    /// <summary>Ends when the store has answered, and the player has seen what came of it.</summary>
    public async Task Buy(SubscriptionProductSettings product, params IFeatureArgs[] args)
    {
        var parameters = new Dictionary<string, object>(Tracked) { ["product_id"] = _offers.GetOfferById(product.OfferId).ProductId };
        _analytics.TrackEvent("subscription", "button_press", parameters);
        var isReceived = false;
        await Work(async () => isReceived = await TryReceive(product.OfferId, "sub_screen", args));
        _analytics.TrackEvent("subscription", isReceived ? "purchase_success" : "purchase_canceled", parameters);
        if (isReceived)
            await ShowReceived();
        else if (++_purchasingAttempts == _remoteConfig.GetValue("subForceCloseButtonShowAfterSubBtnPresses").LongValue)
            Cross.IsActive = true;
    }

    public async Task Restore()
    {
        await Work(_inApp.RestorePurchases);
        if (_subscription.IsSubscribed)
            base.Leave(isTaken: true);
        else
            _modals.Enqueue<RestoredModal>();
    }

    /// <summary>The player got what he came for without buying anything.</summary>
    public void Pass() => base.Leave(isTaken: true);

    public void Close() => Leave(isTaken: false);

    protected override void Leave(bool isTaken)
    {
        // the store's counter stands above it
        if (_isWorking)
            return;
        _analytics.TrackEvent("subscription", "close", Tracked);
        base.Leave(isTaken);
        _page.OnClosed();
    }

    protected override void OnStart()
    {
        _analytics.TrackEvent("subscription", "show", Tracked);
        _signals.Subscribe<PurchaseReceiveSignal>(OnPurchase, Lifetime);
        _tweens.Spin(_loader.Children[0], -360, 1.2f).Loop();
        if (HidesBanner)
            _ads.HideBanner();
        Waits.Forget(ShowCrossAfter(_page.Settings.CloseButtonDelay));
    }

    protected override void OnDestroy()
    {
        if (HidesBanner)
            _ads.ShowBanner();
        base.OnDestroy();
    }

    /// <summary>It was paid for elsewhere, or on another day.</summary>
    private void OnPurchase(PurchaseReceiveSignal signal)
    {
        if (!_isWorking && signal.PurchaseData.Type == ProductKind.Subscription)
            base.Leave(isTaken: true);
    }

    private async Task Work(Func<Task> work)
    {
        if (_isWorking)
            return;
        _isWorking = _loader.IsActive = true;
        try
        {
            await work();
        }
        finally
        {
            _isWorking = _loader.IsActive = false;
        }
    }
}
