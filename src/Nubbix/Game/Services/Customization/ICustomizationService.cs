using System.Diagnostics.CodeAnalysis;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

/// <summary>Knows what the pet can wear, what of it the player owns and has seen, and what the pet wears now.</summary>
public interface ICustomizationService
{
    CustomizationsItemsSetConfig ActualItemsSetConfig { get; }
    CustomizationItemsAccessSetConfig ActualAccessSetConfig { get; }
    CustomizationsChestsSetConfig ChestsSetConfig { get; }

    CustomizationProfile CurrentProfile { get; }

    /// <summary>What the pet was born with.</summary>
    CustomizationProfile DefualtProfile { get; }

    /// <summary>The item that the player is given first; empty if there is none.</summary>
    string InitialCustomizationItemId { get; }

    void Bootstrap();

    /// <summary>Puts it on, if the player owns it.</summary>
    bool TrySelectItem(BaseCustomizationItemConfig item);

    /// <summary>What the pet was born with takes the item's place.</summary>
    void RemoveItem(BaseCustomizationItemConfig? item);
    void RemoveItem(CustomizationType slot);

    /// <summary>Puts on a whole look, as far as the player owns it, and takes off everything else.</summary>
    void SelectChest(ChestConfig chest);

    bool IsDefaultItemSetForType(CustomizationType slot);

    /// <summary>Lasts until the game ends; it is not saved.</summary>
    void ChangeItemAccessType(string id, CustomizationAccessType newAccessType);

    /// <summary>The level at which the item unlocks. No item has one at present.</summary>
    bool IsItemLockedByLevel(BaseCustomizationItemConfig item, out int level);

    bool IsItemOwned(BaseCustomizationItemConfig item);
    bool IsItemOwned(string id);
    bool IsChestOwned(ChestConfig chest);

    /// <summary>Finds the first whole look that the item is part of.</summary>
    bool IsItemBelongsToChest(BaseCustomizationItemConfig item, [NotNullWhen(true)] out ChestConfig? chest);

    /// <summary>The player can have it here and now.</summary>
    bool CanBeBought(BaseCustomizationItemConfig item, bool excludeAds);

    /// <summary>Lets the player watch a video for an item that costs one; false if he didn't.</summary>
    Task<bool> TryUnlockItem(BaseCustomizationItemConfig item);

    /// <summary>The same for any item, whatever it costs otherwise.</summary>
    Task<bool> ForceUnlockWithAd(BaseCustomizationItemConfig item);

    /// <summary>Gives an item, whatever it costs otherwise.</summary>
    void ForceUnlock(BaseCustomizationItemConfig item, bool isNewItem);

    /// <summary>Undoes the grant of an item that isn't worn yet.</summary>
    void TakeBack(BaseCustomizationItemConfig item);

    /// <summary>The player hasn't looked at it yet.</summary>
    void MarkUnwatchedItem(string id);
    void MarkWatchedItem(string id);
    bool IsItemWatched(string id);

    IReadOnlyList<BaseCustomizationItemConfig> GetUnwatchedItemsForCustomizationType(CustomizationType slot);

    /// <summary>Something new waits in the slot.</summary>
    bool ShouldShowBadgeForType(CustomizationType slot);

    /// <summary>One of the items that the player hasn't looked at yet, to remind him of.</summary>
    BaseCustomizationItemConfig? GetPriorItem();
}
