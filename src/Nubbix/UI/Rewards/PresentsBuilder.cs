using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;

namespace Nubbix.UI.Rewards;

/// <summary>Makes the cards for what is given. Gifts of a kind share one, as far as they can.</summary>
public sealed class PresentsBuilder(
    FoodConfigSet foods, SoapConfigSet soaps, LootBoxConfigSet lootBoxes, MiniGameConfigsSet games, ICustomizationService customization, Localization texts)
{
    public IReadOnlyList<CollectableObject> GetOrderedCollectables(LevelRewards rewards)
    {
        var groups = rewards.Rewards.GroupBy(reward => reward.Type).ToList();
        // the best comes last
        SwapWithLast(groups, RewardType.Customization);
        SwapWithLast(groups, RewardType.Experience);
        return [.. groups.SelectMany(Cards)];
    }

    private static void SwapWithLast(List<IGrouping<RewardType, LevelReward>> groups, RewardType type)
    {
        var index = groups.FindIndex(group => group.Key == type);
        if (index >= 0)
            (groups[index], groups[^1]) = (groups[^1], groups[index]);
    }

    private IEnumerable<CollectableObject> Cards(IGrouping<RewardType, LevelReward> group) => group.Key switch
    {
        RewardType.Food => [new FoodCollectable([.. group.Cast<FoodLevelReward>().Select(reward => Config(reward.FoodType))])],
        RewardType.Soap => [new SoapCollectable([.. group.Cast<SoapLevelReward>().Select(reward => Config(reward.SoapType))])],
        RewardType.Substance => [Substances([.. group.Cast<SubstanceLevelReward>().Select(reward => Config(reward.FoodType))])],
        RewardType.LootBox => [Eggs([.. group.Cast<LootBoxLevelReward>().Select(reward => lootBoxes.LootBoxConfigs.First(box => box.Type == reward.LootBoxType))])],
        RewardType.Experience => group.Cast<ExperienceLevelReward>().Select(reward => new ExperienceCollectable(reward.Experience)),
        RewardType.GardenAction => group.Cast<GardenActionReward>().Select(reward => new GardenActionCollectable(reward.Amount)),
        RewardType.MiniGame => group.Cast<MiniGameReward>().SelectMany(Game),
        RewardType.Customization => group.Cast<CustomizationLevelReward>().SelectMany(Garment),
        RewardType.DuplicateCustomization => group.Cast<DuplicateCustomizationLevelReward>().SelectMany(Duplicate),
        RewardType.GardenTools => group.Cast<GardenToolLevelReward>().GroupBy(reward => reward.ToolType)
            .Select(tools => new GardenToolsCollectable(texts.Get($"tool/{tools.Key}".ToLowerInvariant()), tools.Count())),
        _ => [],
    };

    private SubstanceCollectable Substances(IReadOnlyList<FoodConfig> of) => new(of, texts.Get(of[0].FoodNameLocalizationKey));
    private LootBoxCollectable Eggs(IReadOnlyList<LootBoxConfig> boxes) => new(boxes, texts.Get(boxes[0].LootBoxNameLocalizationKey));

    /// <summary>A game that doesn't exist has no card.</summary>
    private IEnumerable<CollectableObject> Game(MiniGameReward reward) =>
        reward.MiniGameId is { } id && games.TryGetConfigById(id, out var game) ? [new MiniGameCollectable(game)] : [];

    /// <summary>Nor has a garment that there is no more.</summary>
    private IEnumerable<CollectableObject> Garment(CustomizationLevelReward reward) =>
        customization.ActualItemsSetConfig.TryGetItemById(reward.ItemId ?? "", out var item) ? [new CustomizationCollectable(item)] : [];

    private IEnumerable<CollectableObject> Duplicate(DuplicateCustomizationLevelReward reward)
    {
        if (reward.Config is not { } config || !customization.ActualItemsSetConfig.TryGetItemById(config.ItemId, out var item))
            return [];
        var substitutes = config.GetLevelRewards().Rewards.Select(Substitute).ToArray();
        return [new DuplicateCustomizationCollectable(item, [.. substitutes.Select(one => one.Picture)], string.Join(", ", substitutes.Select(one => texts.Get(one.Name))))];
    }

    private (string Picture, string Name) Substitute(LevelReward reward) => reward is SoapLevelReward soap
        ? (Config(soap.SoapType).SoapSprite, Config(soap.SoapType).SoapNameLocalizationKey)
        : (Config(((FoodLevelReward)reward).FoodType).FoodSprite, Config(((FoodLevelReward)reward).FoodType).FoodNameLocalizationKey);

    private SoapConfig Config(SoapType type) => soaps.SoapConfigs.First(soap => soap.Type == type);
    private FoodConfig Config(FoodType type) => foods.FoodConfigs.First(food => food.Type == type);
}
