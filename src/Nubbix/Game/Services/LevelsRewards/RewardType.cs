namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>The reward queue is sorted in this order. Saved as numbers: add new values at the end, and keep Coins, which is unused.</summary>
public enum RewardType
{
    Coins, Food, Soap, Customization, Experience, GardenAction, Substance, MiniGame, LootBox, DuplicateCustomization, GardenTools, PremiumCustomization, Look,
    TaskExperience,
}
