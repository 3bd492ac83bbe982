using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.LootBoxes.Opening;

/// <summary>What a food is melted from.</summary>
public sealed class LootBoxFoodRewardProvider(IRarityService rarities, Random random) : LootBoxRewardsProviderBase(rarities, random)
{
    protected override LevelReward? SelectReward(RarityType rarityType) => PickOne(
        from food in Enum.GetValues<FoodType>()
        where Rarities.GetFoodRarity(food) == rarityType
        select new SubstanceLevelReward { FoodType = food });
}

public sealed class LootBoxSoapRewardProvider(IRarityService rarities, Random random) : LootBoxRewardsProviderBase(rarities, random)
{
    protected override LevelReward? SelectReward(RarityType rarityType) => PickOne(
        from soap in Enum.GetValues<SoapType>()
        where Rarities.GetSoapRarity(soap) == rarityType
        select new SoapLevelReward { SoapType = soap });
}

/// <summary>Something to wear, or food or soap in the place of what the player has already.</summary>
public sealed class LootBoxCustomizationRewardProvider(
    IRarityService rarities, IRemoteConfigService remoteConfig, ICustomizationService customization, ILevelsRewardsService levelsRewards, Random random)
    : LootBoxRewardsProviderBase(rarities, random)
{
    private IReadOnlyList<CustomizationType> _types = [];

    /// <summary>Only for these places at the pet. Without any: for all.</summary>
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

    /// <summary>Each list of equally rare foods or soaps has the same chance, however rare it is.</summary>
    private LevelReward Substitute()
    {
        LevelReward[][] lists =
        [
            .. Lists<FoodType>("foodItemsRarity", food => new FoodLevelReward { FoodType = food }),
            .. Lists<SoapType>("soapItemsRarity", soap => new SoapLevelReward { SoapType = soap }),
        ];
        return PickOne(PickOne(lists) ?? [])!;
    }

    private IEnumerable<LevelReward[]> Lists<T>(string key, Func<T, LevelReward> give) where T : struct, Enum
    {
        var lists = remoteConfig.GetValue(key).Parse<Dictionary<RarityType, T[]>>() ?? [];
        return lists.Values.Where(list => list.Length > 0).DefaultIfEmpty(Enum.GetValues<T>()).Select(list => list.Select(give).ToArray());
    }
}

/// <summary>What the very first egg holds.</summary>
public sealed class LootBoxTutorialRewardProvider(IRarityService rarities, ICustomizationService customization, Random random)
    : LootBoxRewardsProviderBase(rarities, random)
{
    protected override LevelReward SelectReward(RarityType rarityType) => new CustomizationLevelReward { ItemId = customization.InitialCustomizationItemId };
}
