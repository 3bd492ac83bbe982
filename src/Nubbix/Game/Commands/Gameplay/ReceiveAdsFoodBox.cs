using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>Fills the shelf again, for a video.</summary>
public sealed class ReceiveAdsFoodBox(IFoodService foods, IAdsMonetizationService ads, IRemoteConfigService remoteConfig, IAnalyticsService analytics) : Command
{
    public override async Task Execute()
    {
        analytics.TrackEvent("food_pack_rewarded", "started");
        if (!await ads.TryShowRewarded("foodBox"))
            return;
        foreach (var record in remoteConfig.GetValue("adsBoxFoods").ParseList<FoodRecord>())
            foods.AddFood(record.Type, record.Count);
        analytics.TrackEvent("food_pack_rewarded", "completed");
    }
}
