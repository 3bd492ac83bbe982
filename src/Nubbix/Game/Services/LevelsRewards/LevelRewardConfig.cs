using System.Text.Json.Serialization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>The serialized form of a reward, used in the queue and the config.</summary>
[Saved("LevelRewardConfig")]
[method: JsonConstructor]
public sealed class LevelRewardConfig(RewardType type, string? value = null)
{
    public LevelRewardConfig(LevelReward reward) : this(reward.Type, reward.Value)
    {
    }

    /// <summary>Accepts undefined numbers too, so that a reward type from a newer version doesn't make the whole list unreadable.</summary>
    [JsonConverter(typeof(JsonStringEnumConverter<RewardType>))]
    public RewardType Type => type;

    [JsonConverter(typeof(AnyText))]
    public string? Value => value;

    /// <summary>True while an open reward screen is showing this reward. Not saved.</summary>
    [JsonIgnore]
    public bool InQueue { get; internal set; }

    /// <summary>Creates the reward; null for an unsupported type.</summary>
    public LevelReward? ToLevelReward(Log log)
    {
        var reward = RewardKinds.Create(Type);
        if (reward is null)
            log.Error("Reward config on unknown type!");
        reward?.Fill(this, log);
        return reward;
    }
}

/// <summary>A group of rewards in the config, such as those of one level, day or harvest.</summary>
public sealed record LevelRewardsConfig(List<LevelRewardConfig> Rewards)
{
    /// <summary>Returns the rewards in order, stopping at the first one whose type is not listed in the kinds parameter.</summary>
    public IReadOnlyList<LevelReward> GetRewards(Log log, params IReadOnlyList<RewardType> kinds)
    {
        var known = Rewards.TakeWhile(reward => kinds.Contains(reward.Type)).ToList();
        if (known.Count < Rewards.Count)
            log.Error("Unknown reward type!");
        return [.. known.Select(reward => reward.ToLevelReward(log)!)];
    }
}
