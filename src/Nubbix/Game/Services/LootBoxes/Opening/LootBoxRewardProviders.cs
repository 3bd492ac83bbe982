using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.LootBoxes.Opening;

/// <summary>Provides a random item of one kind, such as a soap.</summary>
public abstract class LootBoxGoodsRewardProvider<T>(IRarityService rarities, Random random, Func<T, RarityType> getRarity, Func<T, LevelReward> give)
    : LootBoxRewardsProviderBase(rarities, random) where T : struct, Enum
{
    private IReadOnlyList<T> _types = Enum.GetValues<T>();

    /// <summary>Restricts the rewards to these types.</summary>
    public LootBoxGoodsRewardProvider<T> SetRewardsTypes(IReadOnlyList<T> types)
    {
        _types = types;
        return this;
    }

    protected override LevelReward? SelectReward(RarityType rarityType) => PickOne(_types.Where(type => getRarity(type) == rarityType).Select(give));
}

/// <summary>Provides a random substance, which can be melted into a food.</summary>
public sealed class LootBoxFoodRewardProvider(IRarityService rarities, Random random)
    : LootBoxGoodsRewardProvider<FoodType>(rarities, random, rarities.GetFoodRarity, food => new SubstanceLevelReward { FoodType = food });

public sealed class LootBoxSoapRewardProvider(IRarityService rarities, Random random)
    : LootBoxGoodsRewardProvider<SoapType>(rarities, random, rarities.GetSoapRarity, soap => new SoapLevelReward { SoapType = soap });

/// <summary>Provides a random wardrobe item, or food or soap if the player already owns it.</summary>
public sealed class LootBoxCustomizationRewardProvider(
    IRarityService rarities, IRemoteConfigService remoteConfig, ICustomizationService customization, ILevelsRewardsService levelsRewards, Random random)
    : LootBoxRewardsProviderBase(rarities, random)
{
    private IReadOnlyList<CustomizationType> _types = [];

    /// <summary>Restricts the items to these slots. An empty list allows all.</summary>
    public LootBoxCustomizationRewardProvider SetRewardsTypes(IReadOnlyList<CustomizationType> customTypes)
    {
        _types = customTypes;
        return this;
    }

    protected override LevelReward? SelectReward(RarityType rarityType)
    {
        var item = PickOne(customization.ActualItemsSetConfig.Items.Where(item => Rarities.GetCustomizationRarity(item.Id) == rarityType && IsWanted(item)));
        if (item is null)
            return null;
        return customization.IsItemOwned(item.Id) || IsPending(item.Id)
            ? new DuplicateCustomizationLevelReward { Config = new(item.Id, Substitute()) }
            : new CustomizationLevelReward { ItemId = item.Id };
    }

    private bool IsWanted(BaseCustomizationItemConfig item) => _types.Count == 0 || _types.Contains(CustomizationExtensions.GetCustomizationTypeByType(item));

    private bool IsPending(string itemId) => levelsRewards.RewardConfigsQueue.Any(config => config.Type == RewardType.Customization && config.Value == itemId);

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
        return PickOne(PickOne(lists) ?? [.. Enum.GetValues<FoodType>().Select(food => new FoodLevelReward { FoodType = food })])!;
    }

    private IEnumerable<LevelReward[]> Lists<T>(string key, Func<T, LevelReward> give)
    {
        var lists = remoteConfig.GetValue(key).Parse<Dictionary<RarityType, T[]>>() ?? [];
        return lists.Values.Where(list => list.Length > 0).Select(list => list.Select(give).ToArray());
    }
}

/// <summary>Provides the fixed item of the tutorial egg.</summary>
public sealed class LootBoxTutorialRewardProvider(IRarityService rarities, ICustomizationService customization, Random random)
    : LootBoxRewardsProviderBase(rarities, random)
{
    protected override LevelReward SelectReward(RarityType rarityType) => new CustomizationLevelReward { ItemId = customization.InitialCustomizationItemId };
}
