using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.Game.LevelMap;

public interface IRewardSpriteLoader
{
    /// <summary>The name of the picture of the best that a level gives, once it is in memory. Null for a level without gifts.</summary>
    Task<string?> LoadLevelSprite(LevelRewards levelRewards);
}

public sealed class RewardRewardSpriteLoader(IRewardsConfigProvider prices, Container container, Content content) : IRewardSpriteLoader
{
    private const string LootBoxBowlSprite = "pictures/eggs/bowl", GiftSprite = "pictures/things/gift";

    /// <summary>The best first.</summary>
    private static readonly RewardType[] RewardsSortOrder = [RewardType.LootBox, RewardType.Customization, RewardType.Food, RewardType.Soap, RewardType.MiniGame];

    public async Task<string?> LoadLevelSprite(LevelRewards levelRewards)
    {
        if (levelRewards.Rewards.GroupBy(reward => reward.Type).MinBy(group => Array.IndexOf(RewardsSortOrder, group.Key)) is not { } best)
            return null;
        var sprite = best.OfType<LootBoxLevelReward>().DistinctBy(egg => egg.LootBoxType).Count() > 1 ? LootBoxBowlSprite : best.MinBy(Worth)!.View(container)?.Picture ?? GiftSprite;
        await content.LoadAsync<Sprite>(sprite);
        return sprite;
    }

    /// <summary>What costs coins is better than what costs a video, and that is better than what the shop doesn't have.</summary>
    private int Worth(LevelReward reward)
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
