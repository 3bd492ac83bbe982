using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.Game.LevelMap;

public interface IRewardSpriteLoader
{
    /// <summary>Loads the sprite of a level's best reward and returns its name. Null for a level without rewards.</summary>
    Task<string?> LoadLevelSprite(LevelRewards levelRewards);
}

public sealed class RewardRewardSpriteLoader(IRewardsConfigProvider prices, Container container, Content content) : IRewardSpriteLoader
{
    private const string LootBoxBowlSprite = "pictures/eggs/bowl", GiftSprite = "pictures/things/gift";

    /// <summary>Reward types, most valuable first.</summary>
    private static readonly RewardType[] RewardsSortOrder = [RewardType.LootBox, RewardType.Customization, RewardType.DuplicateCustomization, RewardType.Food, RewardType.Soap, RewardType.MiniGame];

    public async Task<string?> LoadLevelSprite(LevelRewards levelRewards)
    {
        if (levelRewards.Rewards.GroupBy(reward => reward.Type).MinBy(group => Array.IndexOf(RewardsSortOrder, group.Key)) is not { } best)
            return null;
        var sprite = best.OfType<LootBoxLevelReward>().DistinctBy(egg => egg.LootBoxType).Count() > 1 ? LootBoxBowlSprite : best.MinBy(Rank)!.View(container)?.Picture ?? GiftSprite;
        await content.LoadAsync<Sprite>(sprite);
        return sprite;
    }

    /// <summary>Sort key, lowest is best: rewards sold for coins, then those earned by watching an advert, then those not in the shop.</summary>
    private int Rank(LevelReward reward)
    {
        var price = reward switch
        {
            FoodLevelReward food => prices.FoodShopItems.FirstOrDefault(item => item.Type == food.FoodType)?.Price,
            SoapLevelReward soap => prices.SoapShopItems.FirstOrDefault(item => item.Type == soap.SoapType)?.Price,
            _ => null,
        };
        return price is null ? int.MaxValue : (int)price.Kind;
    }
}
