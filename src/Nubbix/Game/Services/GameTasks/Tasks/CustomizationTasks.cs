using Nubbix.Game.Services.Customization;

namespace Nubbix.Game.Services.GameTasks.Tasks;

[Saved("UnlockNewCustomizationTask")]
public sealed class UnlockNewCustomizationTask : InGameEventTask<NewCustomizationUnlockedEvent>
{
    private ICustomizationService _customization = null!;

    /// <summary>The task is offered only while the player lacks at least this many wardrobe items, as the last ones are hard to get.</summary>
    internal int MinMissingItems { get; init; } = 1;

    public override void ResolveDeps(Container container)
    {
        base.ResolveDeps(container);
        _customization = container.Resolve<ICustomizationService>();
    }

    public override bool TryInitializeProperties(Random random) =>
        _customization.ActualItemsSetConfig.Items.Count(item => !_customization.IsItemOwned(item) && _customization.ActualAccessSetConfig.Find(item.Id) is not null) >= MinMissingItems;
}

/// <summary>Tutorial task: equip the wardrobe item that the player gets in the tutorial.</summary>
[Saved("DressUpTutorialItemTask")]
public sealed class DressUpTutorialItemTask : InGameEventTask<CustomizationItemDressedEvent>, ITutorialGameTask, ICustomizationTask
{
    private ICustomizationService _customization = null!;
    private Log _log = null!;

    public string ItemId { get; set; } = "";

    public override void ResolveDeps(Container container)
    {
        base.ResolveDeps(container);
        (_customization, _log) = (container.Resolve<ICustomizationService>(), container.Resolve<Log>());
    }

    public override bool TryInitializeProperties(Random random)
    {
        ItemId = _customization.InitialCustomizationItemId;
        if (ItemId == "")
            _log.Error("customizationTutorialItemIds names no item");
        return _customization.ActualItemsSetConfig.TryGetItemById(ItemId, out _);
    }

    protected override bool Matches(CustomizationItemDressedEvent dressed) => dressed.Item.Id == ItemId;
}
