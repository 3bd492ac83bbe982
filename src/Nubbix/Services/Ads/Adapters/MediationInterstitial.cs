using Nubbix.Services.Analytics;
using Nubbix.Services.AppSession;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Services.Ads.Adapters;

/// <summary>The full-screen ad between screens. The first few requests of a session carry a targeting keyword, so that the network can pick ads for new players.</summary>
public sealed class MediationInterstitial(
    IAdNetwork network, IAnalyticsService analytics, IRemoteConfigService remoteConfig, IAppSessionService session, Waits waits, Clock clock, Log log)
    : MediationFullScreenAd(AdFormat.Interstitial, "inter", network, analytics, waits, clock, log)
{
    private int _intersCount;

    protected override double DisplayTimeout => 1;

    protected override IReadOnlyList<string> Keywords =>
        _intersCount++ < remoteConfig.GetValue("firstNInterShows").LongValue
        && !(remoteConfig.GetValue("firstNInterShowsFirstSessionOnly").BoolValue && session.GetSessionNumber() > 1)
            ? ["firstNInterShows:true"]
            : [];

    protected override string? ActionOf(AdEventType eventType) => eventType == AdEventType.Dismissed ? "inter_shown" : base.ActionOf(eventType);
}
