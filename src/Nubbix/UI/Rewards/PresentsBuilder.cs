using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Rewards;

/// <summary>Builds the cards for a list of rewards. Rewards of one type share a card where possible.</summary>
public sealed class PresentsBuilder(Container container, ICustomizationService customization, IAnalyticsService analytics, Localization texts, Log log)
{
    public IReadOnlyList<CollectableObject> GetOrderedCollectables(LevelRewards rewards)
    {
        var groups = rewards.Rewards.Select(Show).OfType<Gift>().GroupBy(gift => gift.Reward.Type).ToList();
        // experience is shown last; if there is none, wardrobe items are shown last
        SwapWithLast(groups, RewardType.Customization);
        SwapWithLast(groups, RewardType.Experience);
        return [.. groups.SelectMany(group => Cards(group.Key, [.. group]))];
    }

    private static void SwapWithLast(List<IGrouping<RewardType, Gift>> groups, RewardType type)
    {
        var index = groups.FindIndex(group => group.Key == type);
        if (index >= 0)
            (groups[index], groups[^1]) = (groups[^1], groups[index]);
    }

    /// <summary>
    /// Returns the reward with its view, or null if it can't be shown. An item that no longer exists counts as collected at once. Errors are logged, so that the other
    /// cards still appear.
    /// </summary>
    private Gift? Show(LevelReward reward)
    {
        try
        {
            if (reward.View(container) is { } view)
                return new Gift(reward, view);
            if (PresenterTypeOf(reward.Type) is { } type)
                CollectableObject.Track(analytics, type, force: false);
            else
                log.Error($"There is no {reward.Type} \"{reward.Value}\" to show");
            return null;
        }
        catch (Exception exception)
        {
            log.Error($"Can't create a card for a reward of type {reward.Type}", exception);
            return null;
        }
    }

    /// <summary>The card's analytics name for a reward whose item may no longer exist; null for all others.</summary>
    private static string? PresenterTypeOf(RewardType type) => type switch
    {
        RewardType.Customization => "customization",
        RewardType.PremiumCustomization => "premium_custom",
        RewardType.DuplicateCustomization => "custom_duplicate",
        RewardType.MiniGame => "mini_game",
        _ => null,
    };

    private IEnumerable<CollectableObject> Cards(RewardType type, IReadOnlyList<Gift> gifts) => type switch
    {
        RewardType.Food => [new FoodCollectable(gifts, Name(gifts[0].View))],
        RewardType.Soap => [new SoapCollectable(gifts, Name(gifts[0].View))],
        RewardType.Substance => [new SubstanceCollectable(gifts, texts.Get("reward/substance", new { name = Name(gifts[0].View) }))],
        RewardType.LootBox => [new LootBoxCollectable(gifts, ((LootBoxLevelReward)gifts[0].Reward).Find(container), Name(gifts[0].View))],
        RewardType.MiniGame => gifts.Select(game => new MiniGameCollectable(game, Name(game.View))),
        RewardType.Customization => Garments(gifts),
        RewardType.PremiumCustomization => gifts.Select(gift => new PremiumCustomizationCollectable(gift, ((CustomizationLevelReward)gift.Reward).Find(container)!)),
        RewardType.DuplicateCustomization => gifts.Select(Duplicate),
        RewardType.GardenTools => gifts.GroupBy(gift => gift.View).Select(same => new GardenToolsCollectable([.. same], Name(same.Key))),
        _ => gifts.Select(gift => new PlainCollectable(gift)),
    };

    /// <summary>Creates the garment cards: those without an outfit first, then the rest grouped by outfit.</summary>
    private IEnumerable<CollectableObject> Garments(IEnumerable<Gift> gifts) =>
        from gift in gifts
        let item = ((CustomizationLevelReward)gift.Reward).Find(container)
        group new CustomizationCollectable(gift, item) by customization.IsItemBelongsToChest(item, out var look) ? look : null into garments
        orderby garments.Key is not null
        from garment in garments
        select garment;

    private CollectableObject Duplicate(Gift gift)
    {
        var duplicate = (DuplicateCustomizationLevelReward)gift.Reward;
        var item = new CustomizationLevelReward { ItemId = duplicate.Config!.ItemId }.Find(container)!;
        var substitute = duplicate.SubstituteView(container)!;
        return new DuplicateCustomizationCollectable(gift, item, substitute, Name(substitute));
    }

    private string Name(RewardView view) => texts.Get(view.NameKey, view.Tokens);
}
