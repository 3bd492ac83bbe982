using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.Customization;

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
public sealed class LootBoxCustomizationRewardProvider(IRarityService rarities, ICustomizationService customization, WardrobeGifts gifts, Random random)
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
        return item is null ? null : gifts.Give(item.Id);
    }

    private bool IsWanted(BaseCustomizationItemConfig item) => _types.Count == 0 || _types.Contains(CustomizationExtensions.GetCustomizationTypeByType(item));
}

/// <summary>Provides the fixed item of the tutorial egg.</summary>
public sealed class LootBoxTutorialRewardProvider(IRarityService rarities, ICustomizationService customization, Random random)
    : LootBoxRewardsProviderBase(rarities, random)
{
    protected override LevelReward SelectReward(RarityType rarityType) => new CustomizationLevelReward { ItemId = customization.InitialCustomizationItemId };
}
