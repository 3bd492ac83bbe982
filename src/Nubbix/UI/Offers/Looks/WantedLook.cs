using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Offers;

/// <summary>Finds the outfit to offer in the arguments of a Placement (a request to show an offer): an outfit, or a wardrobe item that belongs to one.</summary>
public static class WantedLook
{
    public static ChestConfig? FindChest(this Placement placement, ICustomizationService customization)
    {
        if (placement.Args.OfType<ChestConfig>().FirstOrDefault() is { } chosen)
            return chosen;
        var item = placement.Args.OfType<BaseCustomizationItemConfig>().FirstOrDefault();
        return item is not null && customization.IsItemBelongsToChest(item, out var chest) ? chest : null;
    }
}
