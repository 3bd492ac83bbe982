using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.FortuneWheel;

/// <summary>What lies on one slot of the wheel. The jackpot keeps its contents to itself.</summary>
public sealed record FortuneWheelSlotConfig(LevelRewardsConfig RewardsConfig, bool IsJackpot = false)
{
    private static readonly RewardType[] Kinds = [RewardType.Food, RewardType.Soap];

    public IReadOnlyList<LevelReward> GetRewards(Log log) => RewardsConfig.GetRewards(log, Kinds);

    /// <summary>In the wheel's order. Without any there is no wheel.</summary>
    public static IReadOnlyList<FortuneWheelSlotConfig> Read(IRemoteConfigService remoteConfig) =>
        remoteConfig.GetValue("fortuneWheelSlots").ParseEach<FortuneWheelSlotConfig>(slot => slot.RewardsConfig.Rewards is [var first, ..] && Kinds.Contains(first.Type));
}
