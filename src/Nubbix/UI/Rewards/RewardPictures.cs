using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;

namespace Nubbix.UI.Rewards;

/// <summary>One small picture for anything that the player can get.</summary>
public sealed class RewardPictures(FoodConfigSet foods, SoapConfigSet soaps, LootBoxConfigSet lootBoxes, MiniGameConfigsSet games, ICustomizationService customization)
{
    public string Of(LevelReward reward) => reward switch
    {
        FoodLevelReward { FoodType: var type } => foods.FoodConfigs.FirstOrDefault(food => food.Type == type)?.FoodSprite,
        SubstanceLevelReward { FoodType: var type } => foods.FoodConfigs.FirstOrDefault(food => food.Type == type)?.SubstanceSprite,
        SoapLevelReward { SoapType: var type } => soaps.SoapConfigs.FirstOrDefault(soap => soap.Type == type)?.SoapSprite,
        LootBoxLevelReward { LootBoxType: var type } => lootBoxes.LootBoxConfigs.FirstOrDefault(box => box.Type == type)?.LootBoxSprite,
        MiniGameReward { MiniGameId: { } type } => games.TryGetConfigById(type, out var game) ? game.GameSquare : null,
        CustomizationLevelReward { ItemId: { } id } => customization.ActualItemsSetConfig.TryGetItemById(id, out var item) ? item.PreviewSpriteReference : null,
        ExperienceLevelReward => "pictures/things/level",
        _ => null,
    } ?? "pictures/things/gift";
}
