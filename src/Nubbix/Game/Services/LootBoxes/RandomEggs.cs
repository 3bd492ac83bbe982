using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.LootBoxes;

/// <summary>A video has paid for an egg.</summary>
public readonly record struct RandomEggAdsReward;

/// <summary>A few more eggs a day, each for a video. Wherever they are offered, they are counted together.</summary>
public sealed class RandomEggs(
    ISavingService saving, IRemoteConfigService remoteConfig, IAdsMonetizationService ads, ILevelsRewardsService levelsRewards, SignalBus signals, Clock clock)
{
    private static readonly TimeSpan Pause = TimeSpan.FromDays(1);

    private bool _isPaying;

    /// <summary>How many the player may still have today.</summary>
    public int Left => (int)Math.Max(0, remoteConfig.GetValue("randomEggDailyCount").LongValue - (clock.UtcNow >= NextAt ? 0 : Count.Item));

    public bool AreThereAny => Left > 0;

    /// <summary>When there will be more; null while some are left.</summary>
    public DateTimeOffset? RestEnd => AreThereAny ? null : NextAt;

    private DateTimeOffset NextAt
    {
        get
        {
            // the rest's beginning is what is saved, and that can't lie ahead
            Last.Item = clock.LimitRest(Last.Item, TimeSpan.Zero);
            return DateTimeOffset.FromUnixTimeMilliseconds(Last.Item) + Pause;
        }
    }

    private ISaveContainer<int> Count => saving.GetPackage("SHOP/RANDOM_EGG_COUNT", 0);
    private ISaveContainer<long> Last => saving.GetPackage("SHOP/LAST_RANDOM_EGG", 0L);

    /// <summary>True if there is one among the rewards to be shown now.</summary>
    public async Task<bool> Take()
    {
        if (_isPaying || !AreThereAny || !await Pay())
            return false;
        Count.Item = clock.UtcNow >= NextAt ? 1 : Count.Item + 1;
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
