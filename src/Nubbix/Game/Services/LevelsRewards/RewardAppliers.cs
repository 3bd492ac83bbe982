using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>Puts one reward where it belongs, and at once.</summary>
public interface IRewardApplier
{
    void Apply();
}

public sealed class FoodRewardApplier(FoodLevelReward reward, IFoodService foods) : IRewardApplier
{
    public void Apply() => foods.AddFood(reward.FoodType, 1);
}

public sealed class SubstanceRewardApplier(SubstanceLevelReward reward, IFoodService foods) : IRewardApplier
{
    public void Apply() => foods.AddSubstance(reward.FoodType, 1);
}

public sealed class SoapRewardApplier(SoapLevelReward reward, IWashingService washing) : IRewardApplier
{
    public void Apply() => washing.AddSoap(reward.SoapType);
}

public sealed class CustomizationRewardApplier(CustomizationLevelReward reward, ICustomizationService customization) : IRewardApplier
{
    public void Apply()
    {
        if (reward.ItemId is not { } id || !customization.ActualItemsSetConfig.TryGetItemById(id, out var item))
            return;
        customization.MarkUnwatchedItem(id);
        customization.ForceUnlock(item, isNewItem: true);
    }
}

/// <summary>The food and soap in place of an item that the player has already.</summary>
public sealed class DuplicateCustomizationRewardApplier(
    DuplicateCustomizationLevelReward reward, IFoodService foods, IWashingService washing) : IRewardApplier
{
    public void Apply()
    {
        foreach (var substitute in reward.Config?.GetLevelRewards().Rewards ?? [])
        {
            if (substitute is FoodLevelReward food)
                foods.AddFood(food.FoodType, 1);
            else if (substitute is SoapLevelReward soap)
                washing.AddSoap(soap.SoapType);
        }
    }
}

public sealed class ExperienceRewardApplier(ExperienceLevelReward reward, IExperienceService experience) : IRewardApplier
{
    public void Apply() => experience.AddExperience(reward.Experience);
}

/// <summary>There is never more energy for the garden than for one day.</summary>
public sealed class GardenActionApplier(GardenActionReward reward, ISavingService saving, IRemoteConfigService remoteConfig) : IRewardApplier
{
    public void Apply()
    {
        var perDay = (int)remoteConfig.GetValue("gardenUserEnergyPerDay").LongValue;
        var energy = saving.GetPackage("USER_ENERGY", perDay);
        energy.Item = Math.Clamp(energy.Item + reward.Amount, 0, perDay);
    }
}

public sealed class MiniGameApplier(MiniGameReward reward, SignalBus signals, Log log) : IRewardApplier
{
    public void Apply()
    {
        log.Message($"Game {reward.MiniGameId} unlocked");
        signals.Fire(new MiniGameApplySignal(reward.MiniGameId));
    }
}

public sealed class LootBoxApplier(LootBoxLevelReward reward, ILootBoxService lootBoxes) : IRewardApplier
{
    public void Apply() => lootBoxes.AddLootBox(reward.LootBoxType, 1);
}

public sealed class GardenToolApplier(GardenToolLevelReward reward, IGardenToolService tools) : IRewardApplier
{
    public void Apply() => tools.AddTool(reward.ToolType);
}
