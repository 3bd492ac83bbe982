using System.Numerics;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppSession;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Services.Ads.Adapters;

/// <summary>Preloads ads of all formats, and forwards the network's callbacks from any thread to the main thread.</summary>
public sealed class MediationAdsAdapter(
    IAdNetwork network, IAnalyticsService analytics, IRemoteConfigService remoteConfig, IAppSessionService session, Scheduler scheduler, Waits waits, Clock clock, Log log)
{
    private readonly MediationInterstitial _interstitial = new(network, analytics, remoteConfig, session, waits, clock, log);
    private readonly MediationRewarded _rewarded = new(network, analytics, waits, clock, log);
    private MediationBanner? _banner;

    public async Task Initialize(Action onBannerExpanded, Action onBannerCollapsed)
    {
        _banner = new(network, analytics, remoteConfig, waits, clock, onBannerExpanded, onBannerCollapsed);
        network.Reported += (format, news, ad, error) => scheduler.Post(_ => AdOf(format).Handle(news, ad, error), null);
        log.Message("Adverts: the network is starting");
        await network.Initialize();
        log.Message("Adverts: the network has started");
        waits.Forget(LoadAd());
    }

    public Task<bool> TryShowInterstitial() => _interstitial.TryShow();
    public bool IsInterstitialAvailable() => _interstitial.IsAvailable;
    public Task<bool> TryShowRewarded() => _rewarded.TryShow();
    public bool IsRewardedAvailable() => _rewarded.IsAvailable;
    public bool WasRewardedDisplayed => _rewarded.WasDisplayed;
    public void ShowBanner() => _banner?.Show();
    public void HideBanner() => _banner?.Hide();
    public Vector4 GetBannerLayout() => network.GetBannerLayout();
    public float GetBannerHeight() => network.GetBannerHeight();
    public void ShowDebugMenu() => network.ShowDebugMenu();

    private BaseMediationAd AdOf(AdFormat format) => format switch
    {
        AdFormat.Banner => _banner!,
        AdFormat.Interstitial => _interstitial,
        _ => _rewarded,
    };

    private async Task LoadAd()
    {
        await remoteConfig.InitializationAwaiter;
        _banner!.PreparePlacement(Color.White, adaptive: true);
        // load the rewarded video first: the player may ask for it right away
        await _rewarded.Load();
        await _interstitial.Load();
    }
}
