using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.FortuneWheel;

/// <summary>The rewards of one wheel slot. A jackpot slot shows stars instead of its contents.</summary>
public sealed record FortuneWheelSlotConfig(LevelRewardsConfig RewardsConfig, bool IsJackpot = false)
{
    private static readonly RewardType[] Kinds = [RewardType.Food, RewardType.Soap];

    public IReadOnlyList<LevelReward> GetRewards(Log log) => RewardsConfig.GetRewards(log, Kinds);

    /// <summary>Reads the valid slots in wheel order. If there are none, the wheel isn't offered.</summary>
    public static IReadOnlyList<FortuneWheelSlotConfig> Read(IRemoteConfigService remoteConfig) =>
        remoteConfig.GetValue("fortuneWheelSlots").WithoutDefault.ParseEach<FortuneWheelSlotConfig>(slot => slot.RewardsConfig.Rewards is [var first, ..] && Kinds.Contains(first.Type));
}
