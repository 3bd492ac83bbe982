using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>How fast plants grow, what care does for them, and what each kind brings.</summary>
public sealed class GardenTuning(IRemoteConfigService remoteConfig)
{
    /// <summary>Hours. More than anybody waits, and far from where dates end.</summary>
    private const double Longest = 100_000;

    private readonly IReadOnlyList<GardenPotReward> _kinds = remoteConfig.GetValue("gardenPotConfigs").ParseList<GardenPotReward>();
    private readonly TimeSpan _growTime = Hours(remoteConfig.GetValue("plantGrowTimeNew").DoubleValue / 60);

    /// <summary>So long after the last care a plant dies, ripe as it is.</summary>
    public TimeSpan LiveTime { get; } = Hours(remoteConfig.GetValue("plantLiveTime").LongValue);

    /// <summary>Seconds of growth that a second of watering saves.</summary>
    public double WateringCoef { get; } = Math.Max(0, remoteConfig.GetValue("plantWateringCoef").DoubleValue);

    /// <summary>The time that is left is divided by this, and never grows.</summary>
    public float FertilizeCoef { get; } = (float)Math.Max(1, remoteConfig.GetValue("plantFertilizeCoefNew").DoubleValue);

    public int FertilizeCountLimit { get; } = (int)remoteConfig.GetValue("fertilizeCountLimit").LongValue;

    public GardenPotReward? Kind(int kind) => kind >= 0 && kind < _kinds.Count ? _kinds[kind] : null;

    public TimeSpan GrowTime(int kind) => Kind(kind) is { } config ? Hours(config.GrowTime / 60.0) : _growTime;

    private static TimeSpan Hours(double hours) => TimeSpan.FromHours(Math.Clamp(hours, 0, Longest));
}

/// <summary>A kind of plant: the minutes that it takes, and what it may bring.</summary>
public sealed record GardenPotReward(int GrowTime, List<GardenPotRewardTierConfig> RewardTiers);

/// <summary>With this chance in percent, one of these bundles.</summary>
public sealed record GardenPotRewardTierConfig(int Weight, List<LevelRewardsConfig> LevelRewards);
