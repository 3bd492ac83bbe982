using System.Text.Json.Serialization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>A reward as the queue and the tuning write it.</summary>
[Saved("LevelRewardConfig")]
[method: JsonConstructor]
public sealed class LevelRewardConfig(RewardType type, string? value = null)
{
    public LevelRewardConfig(LevelReward reward) : this(reward.Type, reward.Value)
    {
    }

    public RewardType Type => type;

    [JsonConverter(typeof(AnyText))]
    public string? Value => value;

    /// <summary>A presenter that is open shows it already. After a restart there is none.</summary>
    [JsonIgnore]
    public bool InQueue { get; internal set; }

    /// <summary>Null for a kind that can't be given.</summary>
    public LevelReward? ToLevelReward(Log log)
    {
        var reward = RewardKinds.Create(Type);
        if (reward is null)
            log.Error("Reward config on unknown type!");
        reward?.Fill(this, log);
        return reward;
    }
}

/// <summary>What one level gives, or one day.</summary>
public sealed record LevelRewardsConfig(List<LevelRewardConfig> Rewards)
{
    /// <summary>Up to the first one of a kind that isn't given there.</summary>
    public IReadOnlyList<LevelReward> GetRewards(Log log, params IReadOnlyList<RewardType> kinds)
    {
        var known = Rewards.TakeWhile(reward => kinds.Contains(reward.Type)).ToList();
        if (known.Count < Rewards.Count)
            log.Error("Unknown reward type!");
        return [.. known.Select(reward => reward.ToLevelReward(log)!)];
    }
}
