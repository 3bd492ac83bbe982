using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.LootBoxes.Opening;

/// <summary>Defines the contents of one type of loot box.</summary>
public interface ILootBoxStrategy
{
    /// <summary>Queues the box's rewards. It doesn't remove the box.</summary>
    Task OpenLootBox(Container container);

    /// <summary>The wardrobe slots that the box has items for. Empty means all.</summary>
    IReadOnlyList<CustomizationType> CustomizationTypes { get; }
}

public class AllRewardLootBoxStrategy(params CustomizationType[] customizationTypes) : ILootBoxStrategy
{
    public IReadOnlyList<CustomizationType> CustomizationTypes => customizationTypes;

    public Task OpenLootBox(Container container) => Command.Create<OpenLootBoxCommand>(container)
        .AddRewardProvider(container.Create<LootBoxFoodRewardProvider>())
        .AddRewardProvider(container.Create<LootBoxSoapRewardProvider>())
        .AddRewardProvider(container.Create<LootBoxCustomizationRewardProvider>().SetRewardsTypes(customizationTypes))
        .Execute();
}

public sealed class HatsAndBrowsLootBoxStrategy() : AllRewardLootBoxStrategy(CustomizationType.Hat, CustomizationType.Brows);

public sealed class ChinsAndTeethLootBoxStrategy() : AllRewardLootBoxStrategy(CustomizationType.Chin, CustomizationType.Teeth);

public sealed class ColorsLootBoxStrategy() : AllRewardLootBoxStrategy(CustomizationType.Body);

public sealed class NosesAndEyesLootBoxStrategy() : AllRewardLootBoxStrategy(CustomizationType.Nose, CustomizationType.Eyes);

/// <summary>The tutorial egg always contains one fixed wardrobe item.</summary>
public sealed class TutorialLootBoxStrategy : ILootBoxStrategy
{
    public IReadOnlyList<CustomizationType> CustomizationTypes => [];

    public Task OpenLootBox(Container container)
    {
        var provider = container.Create<LootBoxTutorialRewardProvider>();
        provider.SetRarityRange([RarityType.Common]);
        return Command.Create<OpenLootBoxCommand>(container).AddRewardProvider(provider).Execute();
    }
}
