/*
 * Supplies the rewarded video's timeout and analytics names to the load and show flow of the base
 * class, whose TryShow yields true only if RewardReceived came before Dismissed.
 */
using Nubbix.Services.Analytics;

namespace Nubbix.Services.Ads.Adapters;

/// <summary>A video that the player chooses to watch for a reward.</summary>
public sealed class MediationRewarded(IAdNetwork network, IAnalyticsService analytics, Waits waits, Clock clock, Log log)
    : MediationFullScreenAd(AdFormat.Rewarded, "rewarded", network, analytics, waits, clock, log)
{
    protected override double DisplayTimeout => 5;

    /// <summary>
    /// Load results, display failures and clicks keep the base names.
    /// </summary>
    protected override string? ActionOf(AdEventType eventType) => eventType switch
    {
        AdEventType.Displayed => "rewarded_shown",
        AdEventType.RewardReceived => "reward_received",
        AdEventType.Dismissed => "rewarded_closed",
        _ => base.ActionOf(eventType),
    };
}
