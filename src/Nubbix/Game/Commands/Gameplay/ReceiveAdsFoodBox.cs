using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>Gives a box of food as the reward for a video advert.</summary>
public sealed class ReceiveAdsFoodBox(IGifts gifts, IAdsMonetizationService ads, IRemoteConfigService remoteConfig, IAnalyticsService analytics, Waits waits) : Command
{
    /// <summary>Upper limit on the foods in a box, whatever the remote config says.</summary>
    private const int MaxMeals = 100;

    public override async Task Execute()
    {
        var meals = remoteConfig.GetValue("adsBoxFoods").ParseList<FoodRecord>().SelectMany(record => Enumerable.Repeat(record.Type, Math.Max(0, record.Count))).Take(MaxMeals).ToArray();
        analytics.TrackEvent("food_pack_rewarded", "started");
        // don't show an advert for an empty box
        if (meals.Length == 0 || !await ads.TryShowRewarded(RewardableVideoPlacements.FOOD_BOX))
            return;
        waits.Forget(gifts.Give(meals.Select(type => new FoodLevelReward { FoodType = type })));
        analytics.TrackEvent("food_pack_rewarded", "completed");
    }
}
