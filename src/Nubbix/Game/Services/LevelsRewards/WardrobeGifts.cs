using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>Gives wardrobe items, and food or soap in place of those that the player already owns.</summary>
public sealed class WardrobeGifts(ICustomizationService customization, ILevelsRewardsService levelsRewards, IRemoteConfigService remoteConfig, Random random)
{
    /// <summary>Returns the item as a reward, or a substitute if the player owns it or an earlier reward in the queue already gives it.</summary>
    public LevelReward Give(string itemId) => IsOwned(itemId)
        ? new DuplicateCustomizationLevelReward { Config = new(itemId, Substitute()) }
        : new CustomizationLevelReward { ItemId = itemId };

    /// <summary>Whether the player owns an item or is about to get it.</summary>
    public bool IsOwned(string itemId) => customization.IsItemOwned(itemId) || levelsRewards.RewardConfigsQueue.Any(config => config.Type == RewardType.Customization && config.Value == itemId);

    /// <summary>
    /// Picks a random food or soap. The config has a list of foods and a list of soaps for each rarity; all these lists are equally likely, whatever their rarity.
    /// Without any list, it is a food.
    /// </summary>
    private LevelReward Substitute()
    {
        LevelReward[][] lists =
        [
            .. Lists<FoodType>("foodItemsRarity", food => new FoodLevelReward { FoodType = food }),
            .. Lists<SoapType>("soapItemsRarity", soap => new SoapLevelReward { SoapType = soap }),
        ];
        return PickOne(lists.Length > 0 ? PickOne(lists) : [.. Enum.GetValues<FoodType>().Select(food => new FoodLevelReward { FoodType = food })]);
    }

    private IEnumerable<LevelReward[]> Lists<T>(string key, Func<T, LevelReward> give)
    {
        var lists = remoteConfig.GetValue(key).Parse<Dictionary<RarityType, T[]>>() ?? [];
        return lists.Values.Where(list => list.Length > 0).Select(list => list.Select(give).ToArray());
    }

    private T PickOne<T>(T[] choices) => choices[random.Next(choices.Length)];
}
