/*
 * Shows and hides the banner through the ad network and, with custom refresh on, runs its own
 * reload loop. The first Show starts that loop; afterwards it only follows _isShown, which Show
 * and Hide flip. Expanded and Collapsed events go to the two callbacks.
 */
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Services.Ads.Adapters;

/// <summary>The banner ad at the top edge. With "customBannerRefresh" the game reloads it on its own timer, which runs only while the banner is visible.</summary>
public sealed class MediationBanner(
    IAdNetwork network, IAnalyticsService analytics, IRemoteConfigService remoteConfig, Waits waits, Clock clock, Action onExpanded, Action onCollapsed)
    : BaseMediationAd(AdFormat.Banner, network, analytics)
{
    private bool _manualRefreshStarted;
    private bool _isShown;

    private bool HasCustomRefresh => remoteConfig.GetValue("customBannerRefresh").BoolValue;

    public void PreparePlacement(Color color, bool adaptive) => Network.CreateBanner(color, adaptive, refreshesItself: !HasCustomRefresh);

    public void Show()
    {
        _isShown = true;
        TrackEvent("banner_shown");
        Network.Show(Format);
        // The loop has no exit, so a second Show must not start another one, which would double
        // the loads.
        if (_manualRefreshStarted || !HasCustomRefresh)
            return;
        _manualRefreshStarted = true;
        waits.Forget(StartManualRefresh());
    }

    public void Hide()
    {
        _isShown = false;
        Network.HideBanner();
    }

    protected override void HandleEvent(AdEventType eventType, AdInfo? ad, AdError? error)
    {
        if (eventType == AdEventType.Expanded)
            onExpanded();
        else if (eventType == AdEventType.Collapsed)
            onCollapsed();
    }

    private async Task StartManualRefresh()
    {
        var perShow = remoteConfig.GetValue("customBannerRefreshRatePerShow").ParseList<int>();
        for (var shows = 0; ; shows++)
        {
            Network.Load(Format, []);
            // With a list of [10, 20] and a general rate of 30, the waits are 10, 20, then 30 each
            // time.
            var left = shows < perShow.Count ? perShow[shows] : (double)remoteConfig.GetValue("customBannerRefreshRate").LongValue;
            // While the banner is hidden, && skips the subtraction, so the countdown pauses and
            // later resumes with the time left.
            await waits.Until(() => _isShown && (left -= clock.Delta) <= 0);
        }
    }
}
