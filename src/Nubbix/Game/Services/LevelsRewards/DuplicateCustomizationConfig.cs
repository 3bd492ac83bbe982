using System.Text.Json;
using System.Text.Json.Serialization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>The id of an item that the player already owns, and the food or soap given instead, as JSON by reward type.</summary>
[method: JsonConstructor]
public sealed record DuplicateCustomizationConfig(string ItemId, Dictionary<RewardType, string> LevelRewardsJson)
{
    private static readonly JsonSerializerOptions Options = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    public DuplicateCustomizationConfig(string itemId, params IEnumerable<LevelReward> substitutes)
        : this(itemId, substitutes.ToDictionary(reward => reward.Type, reward => JsonSerializer.Serialize(reward, reward.GetType(), Options)))
    {
    }

    public LevelRewards GetLevelRewards()
    {
        var rewards = new LevelRewards();
        foreach (var (type, json) in LevelRewardsJson)
        {
            LevelReward? reward = type switch
            {
                RewardType.Food => ParameterVariant.Read<FoodLevelReward>(json),
                RewardType.Soap => ParameterVariant.Read<SoapLevelReward>(json),
                _ => null,
            };
            if (reward is not null)
                rewards.AddReward(reward);
        }
        return rewards;
    }

    public string ToJson() => JsonSerializer.Serialize(this, Options);
}
