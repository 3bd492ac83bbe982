/*
 * Decides when an ad may appear and hands the showing to the adapter. Bootstrap must parse the
 * remote config before interstitials or banners can run; rewarded videos don't depend on
 * IsAdsEnabled. Both full-screen formats go through Show, which holds _isCurrentlyShowing for the
 * ad's duration and fires a signal before and after it. Interstitials, and purchases that aren't
 * restores, restart the cooldown and advance the count that selects its length.
 */
using Nubbix.Services.Ads.Adapters;
using Nubbix.Services.Ads.Utils;
using Nubbix.Services.AppSession;
using Nubbix.Services.Bootstrap;
using Nubbix.Services.InApp;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Services.Ads;

/// <summary>
/// Shows ads and enforces the cooldown between interstitials. The cooldown's length depends on how many interstitials were shown, and a purchase counts as a shown
/// interstitial. Cooldowns use monotonic time, so changing the system clock has no effect.
/// </summary>
public sealed class AdsService(
    MediationAdsAdapter adapter, IRemoteConfigService remoteConfig, ISavingService saving, IAppSessionService session, SignalBus signals, Clock clock, Log log)
    : IAdsService, IInitializable
{
    private readonly List<Func<Task<bool>>> _rewardPreProcessors = [];
    /// <summary>
    /// Until Bootstrap replaces this empty result, AreThereAny is false, so IsAdsEnabled is false
    /// too.
    /// </summary>
    private ParserResult _remoteConfig = new();
    private TimeSpan _interLastShowTime;
    /// <summary>
    /// Null until a rewarded video succeeds. Comparisons with null are false, so the delay after a
    /// reward blocks nothing before then.
    /// </summary>
    private TimeSpan? _rewardedLastShowTime;
    private int _intersCount;
    private bool _isAllowed = true;
    private bool _isCurrentlyShowing;

    public bool IsAdsEnabled => _isAllowed && _remoteConfig.AreThereAny;
    public bool IsInterstitialAvailable => adapter.IsInterstitialAvailable();
    public bool IsRewardedAvailable => adapter.IsRewardedAvailable();
    public bool IsBannerActive { get; private set; }

    /// <summary>
    /// With a list of [60, 90] and a general timeout of 120, the cooldown is 60 seconds at count 0,
    /// 90 at count 1 and 120 from count 2 on. An empty list means 120 throughout.
    /// </summary>
    private double InterTimeout
    {
        get
        {
            var timeouts = session.GetSessionNumber() == 1 ? _remoteConfig.InterTimeoutForInterCountFirstSession : _remoteConfig.InterTimeoutForInterCount;
            return _intersCount < timeouts.Count ? timeouts[_intersCount] : _remoteConfig.InterTimeout;
        }
    }

    public void Initialize()
    {
        // The first cooldown runs from the end of startup, so loading time doesn't count towards
        // it.
        signals.Subscribe<AppBootstrappedSignal>(() => _interLastShowTime = clock.SinceStart);
        signals.Subscribe<PurchaseReceiveSignal>(purchase =>
        {
            if (!purchase.IsRestore)
                CountInterstitial();
        });
    }

    /// <summary>
    /// The callbacks let the adapter raise and clear the same flag that Show uses, which blocks
    /// full-screen ads in the meantime.
    /// </summary>
    public Task PreBootstrap() => adapter.Initialize(() => _isCurrentlyShowing = true, () => _isCurrentlyShowing = false);

    public void Bootstrap() => _remoteConfig = new RemoteConfigParser(remoteConfig, saving, clock, log).Parse();

    /// <summary>Adds a check that runs before every rewarded video; returning false cancels the video.</summary>
    public void AddRewardPreProcessor(Func<Task<bool>> gate)
    {
        if (!_rewardPreProcessors.Contains(gate))
            _rewardPreProcessors.Add(gate);
    }

    public bool IsInterstitialCanBePresented() =>
        IsAdsEnabled && !_isCurrentlyShowing
        && clock.SinceStart - _interLastShowTime >= TimeSpan.FromSeconds(InterTimeout)
        && !(clock.SinceStart - _rewardedLastShowTime < TimeSpan.FromSeconds(_remoteConfig.InterAfterRewardDelay));

    public async Task<bool> TryShowInterstitial() =>
        IsInterstitialCanBePresented() && await Show<InterstitialShowSignal, InterstitialShownSignal>(adapter.TryShowInterstitial, CountInterstitial);

    public async Task<bool> TryShowRewarded()
    {
        foreach (var gate in _rewardPreProcessors)
        {
            if (!await gate())
                return false;
        }
        // Checked after the gates because they are awaited, and another ad may have started by
        // then.
        if (_isCurrentlyShowing)
            return false;
        if (await Show<RewardedShowSignal, RewardedShownSignal>(adapter.TryShowRewarded, () => _rewardedLastShowTime = clock.SinceStart))
            return true;
        // A false result also covers a video that was displayed but closed without its reward; the
        // signal is only for one that never appeared.
        if (!adapter.WasRewardedDisplayed)
            signals.Fire<RewardedMissingSignal>();
        return false;
    }

    public void ShowDebugMenu() => adapter.ShowDebugMenu();

    public void ShowBanner()
    {
        if (!IsAdsEnabled || !_remoteConfig.BannerEnabled)
            return;
        IsBannerActive = true;
        adapter.ShowBanner();
        signals.Fire<BannerShowSignal>();
    }

    public void HideBanner()
    {
        IsBannerActive = false;
        adapter.HideBanner();
        signals.Fire<BannerHideSignal>();
    }

    public float GetBannerHeight() => adapter.GetBannerHeight();

    public void SetAdsEnabled(bool state)
    {
        // Enabling ads again doesn't bring the banner back; that takes a new ShowBanner call.
        _isAllowed = state;
        if (!state)
            HideBanner();
    }

    /// <summary>Shows a full-screen ad. On success, onShown restarts the cooldown before the TShown signal is fired.</summary>
    private async Task<bool> Show<TShow, TShown>(Func<Task<bool>> show, Action onShown) where TShow : struct where TShown : struct
    {
        _isCurrentlyShowing = true;
        signals.Fire<TShow>();
        try
        {
            if (!await show())
                return false;
            onShown();
            return true;
        }
        finally
        {
            // Runs on failure and exceptions too, so a failed ad can't block later ones. The flag
            // is cleared before the signal, so a handler can already request another ad.
            _isCurrentlyShowing = false;
            signals.Fire<TShown>();
        }
    }

    private void CountInterstitial()
    {
        _interLastShowTime = clock.SinceStart;
        _intersCount++;
    }
}
