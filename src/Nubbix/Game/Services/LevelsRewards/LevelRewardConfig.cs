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

/// <summary>The rewards of one level.</summary>
public sealed record LevelRewardsConfig(List<LevelRewardConfig> Rewards);
