namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>The reward queue is sorted in this order. Coins is unused, but stays so that the other values keep their numbers.</summary>
public enum RewardType
{
    Coins, Food, Soap, Customization, Experience, GardenAction, Substance, MiniGame, LootBox, DuplicateCustomization, GardenTools, PremiumCustomization, Look,
    TaskExperience,
}
