using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.LootBoxes;

/// <summary>Fired when the player has earned an egg by watching a video ad.</summary>
public readonly record struct RandomEggAdsReward;

/// <summary>Grants a few eggs a day for rewarded videos. All screens that offer them share one limit.</summary>
public sealed class RandomEggs(
    ISavingService saving, IRemoteConfigService remoteConfig, IAdsMonetizationService ads, ILevelsRewardsService levelsRewards, SignalBus signals, Clock clock)
{
    private static readonly TimeSpan Cooldown = TimeSpan.FromDays(1);

    private bool _isPaying;

    /// <summary>Number of eggs still available today.</summary>
    public int Left => (int)Math.Max(0, remoteConfig.GetValue("randomEggDailyCount").LongValue - Taken);

    public bool AreThereAny => Left > 0;

    /// <summary>When the cooldown ends; null while eggs are left.</summary>
    public DateTimeOffset? RestEnd => AreThereAny ? null : NextAt;

    /// <summary>Number of eggs taken today. Once the cooldown has ended, the saved count starts again at 0.</summary>
    private int Taken
    {
        get
        {
            if (clock.UtcNow >= NextAt)
                Count.Item = 0;
            return Count.Item;
        }
    }

    private DateTimeOffset NextAt
    {
        get
        {
            // the saved value is the start of the cooldown, which must not be in the future
            Last.Item = clock.LimitRest(Last.Item, TimeSpan.Zero);
            return DateTimeOffset.FromUnixTimeMilliseconds(Last.Item) + Cooldown;
        }
    }

    private ISaveContainer<int> Count => saving.GetPackage("SHOP/RANDOM_EGG_COUNT", 0);
    private ISaveContainer<long> Last => saving.GetPackage("SHOP/LAST_RANDOM_EGG", 0L);

    /// <summary>Shows a video and queues an egg as a reward; false if no egg was earned.</summary>
    public async Task<bool> Take()
    {
        if (_isPaying || !AreThereAny || !await Pay())
            return false;
        Count.Item = Taken + 1;
        Last.Item = clock.UtcNow.ToUnixTimeMilliseconds();
        levelsRewards.EnqueueRewardConfigFromCustomRewards(new LevelRewards { Rewards = { new LootBoxLevelReward { LootBoxType = LootBoxType.AllReward } } });
        signals.Fire<RandomEggAdsReward>();
        return true;
    }

    private async Task<bool> Pay()
    {
        _isPaying = true;
        try
        {
            return await ads.TryShowRewarded(RewardableVideoPlacements.SHOP_RANDOM_EGG_RESULT_REWARD);
        }
        finally
        {
            _isPaying = false;
        }
    }
}
