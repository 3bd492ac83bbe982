/*
 * Picks one picture to represent a level's rewards: the best type wins, then the best reward
 * within it. The sprite is loaded before its path is returned.
 */
using Nubbix.Game.LevelMap;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Shops;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.LevelMap;

public sealed class RewardRewardSpriteLoader(IRewardsConfigProvider prices, RewardPictures pictures, Content content) : IRewardSpriteLoader
{
    private const string LootBoxBowlSprite = "pictures/eggs/bowl";

    /// <summary>The best first.</summary>
    private static readonly RewardType[] RewardsSortOrder = [RewardType.LootBox, RewardType.Customization, RewardType.Food, RewardType.Soap, RewardType.MiniGame];

    public async Task<string?> LoadLevelSprite(LevelRewards levelRewards)
    {
        // A level without rewards gives null. A type missing from RewardsSortOrder gets index -1
        // and would rank before loot boxes.
        if (levelRewards.Rewards.GroupBy(reward => reward.Type).MinBy(group => Array.IndexOf(RewardsSortOrder, group.Key)) is not { } best)
            return null;
        // Two eggs of different types show the bowl; two of the same type count once and show that
        // egg.
        var sprite = best.OfType<LootBoxLevelReward>().DistinctBy(egg => egg.LootBoxType).Count() > 1 ? LootBoxBowlSprite : pictures.Of(best.MinBy(Worth)!);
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
        // The price type's numeric value is the rank, so the enum's values decide the order.
        return price is null ? int.MaxValue : (int)price.Type;
    }
}
