using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>The garden's remote config values: grow times, effects of the tools and rewards.</summary>
public sealed class GardenTuning(IRemoteConfigService remoteConfig)
{
    /// <summary>Upper limit for configured durations, in hours, so that date arithmetic can't overflow.</summary>
    private const double MaxHours = 100_000;

    private readonly IReadOnlyList<GardenPotReward> _kinds = remoteConfig.GetValue("gardenPotConfigs").ParseList<GardenPotReward>();
    private readonly TimeSpan _growTime = Hours(remoteConfig.GetValue("plantGrowTimeNew").DoubleValue / 60);

    /// <summary>Time from the last planting, watering or fertilizing until a ripe plant dies.</summary>
    public TimeSpan LiveTime { get; } = Hours(remoteConfig.GetValue("plantLiveTime").LongValue);

    /// <summary>Seconds by which one second of watering shortens the remaining grow time.</summary>
    public double WateringCoef { get; } = Math.Max(0, remoteConfig.GetValue("plantWateringCoef").DoubleValue);

    /// <summary>Fertilizer divides the remaining grow time by this factor, which is at least 1.</summary>
    public float FertilizeCoef { get; } = (float)Math.Max(1, remoteConfig.GetValue("plantFertilizeCoefNew").DoubleValue);

    public int FertilizeCountLimit { get; } = (int)remoteConfig.GetValue("fertilizeCountLimit").LongValue;

    public GardenPotReward? Kind(int kind) => kind >= 0 && kind < _kinds.Count ? _kinds[kind] : null;

    public TimeSpan GrowTime(int kind) => Kind(kind) is { } config ? Hours(config.GrowTime / 60.0) : _growTime;

    private static TimeSpan Hours(double hours) => TimeSpan.FromHours(Math.Clamp(hours, 0, MaxHours));
}

/// <summary>A plant kind's grow time in minutes and its possible rewards. Without RewardTiers, a harvest gives an egg.</summary>
public sealed record GardenPotReward(int GrowTime)
{
    public List<GardenPotRewardTierConfig> RewardTiers { get; init; } = [];
}

/// <summary>A reward tier: its relative probability of being chosen (Weight), and its reward bundles, of which the player gets a random one.</summary>
public sealed record GardenPotRewardTierConfig(int Weight)
{
    public List<LevelRewardsConfig> LevelRewards { get; init; } = [];
}
