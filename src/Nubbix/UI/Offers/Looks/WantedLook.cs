using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Offers;

/// <summary>Finds the outfit to offer from a placement's arguments: the outfit passed there, or the one that a passed wardrobe item or reward belongs to.</summary>
public static class WantedLook
{
    public static ChestConfig? FindChest(this Placement placement, ICustomizationService customization)
    {
        if (placement.Args.OfType<ChestConfig>().FirstOrDefault() is { } chosen)
            return chosen;
        var item = placement.Args.OfType<BaseCustomizationItemConfig>().FirstOrDefault();
        if (item is null && placement.Args.OfType<CustomizationLevelReward>().FirstOrDefault()?.ItemId is { } won)
            customization.ActualItemsSetConfig.TryGetItemById(won, out item);
        return item is not null && customization.IsItemBelongsToChest(item, out var chest) ? chest : null;
    }
}
