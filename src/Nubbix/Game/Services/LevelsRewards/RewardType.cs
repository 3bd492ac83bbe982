namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>Waiting rewards are shown in this order. There are no coins, but their number stays taken.</summary>
public enum RewardType
{
    Coins, Food, Soap, Customization, Experience, GardenAction, Substance, MiniGame, LootBox, DuplicateCustomization, GardenTools, PremiumCustomization, Look,
    TaskExperience,
}
