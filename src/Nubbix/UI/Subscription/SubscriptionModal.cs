using Corvadel.InApp;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Offers;

namespace Nubbix.UI.Subscription;

public readonly record struct SubModalPurchaseStarted;
public readonly record struct SubModalPurchaseCompleted(bool IsSuccess);
public readonly record struct SubModalRestoreStarted;
public readonly record struct SubModalRestoreCompleted;

/// <summary>
/// Offers the daily parcel subscription on one of several page variants. Awaiting it gives true if the player subscribed, or got past the play wall (see
/// PlayWallSub) without subscribing.
/// </summary>
public sealed class SubscriptionModal : OfferScreen
{
    private const string Placement = "SubscriptionModal/PLACEMENT", Override = "SubscriptionModal/VariantOverride";

    private SubPageVariant _page = null!;
    private RectNode? _ownCloseButton;
    private bool _purchaseReceived;
    private int _purchasingAttempts;

    [Inject] private readonly IOffersService _offers = null!;
    [Inject] private readonly IInAppService _inApp = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IGifts _gifts = null!;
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
        return new SubscriptionModal { _page = page, _ownCloseButton = page.CreateCloseButton(scope.Resolve<IRemoteConfigService>()) }.Build(page.Template());
    }

    /// <summary>Buys a product. Completes when the store has answered and any rewards have been shown.</summary>
    public async Task Buy(SubscriptionProductSettings product, params IFeatureArgs[] args)
    {
        var parameters = new Dictionary<string, object>(Tracked) { ["product_id"] = _offers.GetOfferById(product.OfferId).ProductId };
        _analytics.TrackEvent("subscription", "button_press", parameters);
        var isReceived = await TryBuy(new SubModalPurchaseStarted(), isSuccess => new SubModalPurchaseCompleted(isSuccess), product.OfferId, "sub_screen", args);
        _analytics.TrackEvent("subscription", isReceived ? "purchase_success" : "purchase_canceled", parameters);
        if (_purchaseReceived)
        {
            if (isReceived)
                await ShowReceived();
            else
                Pass();
            return;
        }
        if (++_purchasingAttempts == _remoteConfig.GetValue("subForceCloseButtonShowAfterSubBtnPresses").LongValue)
            Cross.IsActive = true;
        // goods other than a subscription leave the page open
        if (isReceived)
            await _gifts.Show();
    }

    public async Task Restore()
    {
        Signals.Fire<SubModalRestoreStarted>();
        try
        {
            await _inApp.RestorePurchases();
        }
        finally
        {
            Signals.Fire<SubModalRestoreCompleted>();
            if (_purchaseReceived)
                Pass();
        }
        if (!_purchaseReceived)
            _modals.Enqueue<RestoredModal>();
    }

    /// <summary>Closes with the result true although nothing was bought here, for example after a video that lets the player into a game.</summary>
    public void Pass() => base.Leave(isTaken: true);

    /// <summary>Closes like the close button. isPassed is the result.</summary>
    public void Close(bool isPassed = false) => Leave(isPassed);

    protected override RectNode CreateCloseButton() => _ownCloseButton ?? base.CreateCloseButton();

    protected override void Leave(bool isTaken)
    {
        // don't close during a purchase or restore, or twice
        if (IsLoaderShown || !CanChoose)
            return;
        _analytics.TrackEvent("subscription", "close", Tracked);
        base.Leave(isTaken);
        _page.OnClosed();
    }

    protected override void OnStart()
    {
        if (HidesBanner)
            _ads.HideBanner();
        Signals.Subscribe<PurchaseReceiveSignal>(OnPurchase, Lifetime);
        ShowLoaderBetween<SubModalPurchaseStarted, SubModalPurchaseCompleted>();
        ShowLoaderBetween<SubModalRestoreStarted, SubModalRestoreCompleted>();
        _analytics.TrackEvent("subscription", "show", Tracked);
        Waits.Forget(ShowCrossAfter(_page.Settings.CloseButtonDelay));
    }

    public override void OnDisappear(Action? onComplete)
    {
        if (HidesBanner)
            _ads.ShowBanner();
        base.OnDisappear(onComplete);
    }

    /// <summary>Closes the page when a subscription arrives, as from a restore or a pending payment. Deferred while a store operation is running.</summary>
    private void OnPurchase(PurchaseReceiveSignal signal)
    {
        _purchaseReceived |= signal.PurchaseData.Type == ProductKind.Subscription;
        if (_purchaseReceived && !IsLoaderShown)
            Pass();
    }
}
