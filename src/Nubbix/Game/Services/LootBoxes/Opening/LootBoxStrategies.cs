using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.LootBoxes.Opening;

/// <summary>What happens when a box of a kind is opened.</summary>
public interface ILootBoxStrategy
{
    /// <summary>What the box holds is in the queue of rewards afterwards. The box itself stays where it is.</summary>
    Task OpenLootBox(Container container);

    /// <summary>The only places at the pet for which the box holds something to wear. None: it may be for any.</summary>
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

/// <summary>The first egg holds the first thing to wear, and no luck is needed.</summary>
public sealed class TutorialLootBoxStrategy : ILootBoxStrategy
{
    public IReadOnlyList<CustomizationType> CustomizationTypes => [];

    public Task OpenLootBox(Container container) => Command.Create<OpenLootBoxCommand>(container)
        .AddRewardProvider(container.Create<LootBoxTutorialRewardProvider>())
        .Execute();
}
