using System.Text.Json;
using System.Text.Json.Serialization;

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

    /// <summary>Amounts may be written as numbers, and records as they are.</summary>
    private sealed class AnyText : JsonConverter<string>
    {
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            using var value = JsonDocument.ParseValue(ref reader);
            return value.RootElement.ValueKind == JsonValueKind.String ? value.RootElement.GetString() : value.RootElement.GetRawText();
        }

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }
}

/// <summary>The rewards of one level.</summary>
public sealed record LevelRewardsConfig(List<LevelRewardConfig> Rewards);
