using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>One more substance of a kind that has run out, for an advertisement where there are any.</summary>
public sealed class ReceiveSubstance(FoodType type, IFoodService foods, IAdsMonetizationService ads, IAnalyticsService analytics) : Command
{
    public override async Task Execute()
    {
        analytics.TrackEvent("satiety", "substance_reward_started", new() { ["substance_type"] = $"{type}" });
        if (ads.IsAdsEnabled && !await ads.TryShowRewarded("substance"))
            return;
        foods.AddSubstance(type, 1);
        analytics.TrackEvent("satiety", "substance_reward_completed", new() { ["substance_type"] = $"{type}" });
    }
}
