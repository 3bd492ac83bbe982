using System.Diagnostics.CodeAnalysis;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

/// <summary>Manages the wardrobe: which items exist, which the player owns and has viewed, and which the pet wears.</summary>
public interface ICustomizationService
{
    CustomizationsItemsSetConfig ActualItemsSetConfig { get; }
    CustomizationItemsAccessSetConfig ActualAccessSetConfig { get; }
    CustomizationsChestsSetConfig ChestsSetConfig { get; }

    CustomizationProfile CurrentProfile { get; }

    /// <summary>The pet's default outfit.</summary>
    CustomizationProfile DefualtProfile { get; }

    /// <summary>The item that the player is given first; empty if there is none, and null before Bootstrap.</summary>
    string InitialCustomizationItemId { get; }

    void Bootstrap();

    /// <summary>Equips the item if the player owns it.</summary>
    bool TrySelectItem(BaseCustomizationItemConfig item);

    /// <summary>Replaces the item with the default of its slot.</summary>
    void RemoveItem(BaseCustomizationItemConfig? item);
    void RemoveItem(CustomizationType slot);

    /// <summary>Equips those items of a look that the player owns, and takes off all other items.</summary>
    void SelectChest(ChestConfig chest);

    bool IsDefaultItemSetForType(CustomizationType slot);

    /// <summary>Changes how the player can get an item. The change is not saved; it lasts for this session.</summary>
    void ChangeItemAccessType(string id, CustomizationAccessType newAccessType);

    /// <summary>Whether the item is locked until the player reaches <paramref name="level"/>. At present no item is locked by level.</summary>
    bool IsItemLockedByLevel(BaseCustomizationItemConfig item, out int level);

    bool IsItemOwned(BaseCustomizationItemConfig item);
    bool IsItemOwned(string id);
    bool IsChestOwned(ChestConfig chest);

    /// <summary>Finds the first look that contains the item.</summary>
    bool IsItemBelongsToChest(BaseCustomizationItemConfig item, [NotNullWhen(true)] out ChestConfig? chest);

    /// <summary>True if the item is free, or if it is unlocked by a video advert and <paramref name="excludeAds"/> is false.</summary>
    bool CanBeBought(BaseCustomizationItemConfig item, bool excludeAds);

    /// <summary>Shows a video advert if the item requires one, and unlocks the item if the player watches it. Returns true without any effect for other items.</summary>
    Task<bool> TryUnlockItem(BaseCustomizationItemConfig item);

    /// <summary>Unlocks any item for a rewarded video, regardless of its access type.</summary>
    Task<bool> ForceUnlockWithAd(BaseCustomizationItemConfig item);

    /// <summary>Unlocks an item for free, regardless of its access type. NewCustomizationUnlockedEvent is fired only if <paramref name="isNewItem"/> is set.</summary>
    void ForceUnlock(BaseCustomizationItemConfig item, bool isNewItem);

    /// <summary>Undoes the grant of an item that isn't worn yet.</summary>
    void TakeBack(BaseCustomizationItemConfig item);

    /// <summary>Marks an item as new, unless the player has viewed it before.</summary>
    void MarkUnwatchedItem(string id);
    void MarkWatchedItem(string id);
    bool IsItemWatched(string id);

    IReadOnlyList<BaseCustomizationItemConfig> GetUnwatchedItemsForCustomizationType(CustomizationType slot);

    /// <summary>True if the slot has an item that is marked as new.</summary>
    bool ShouldShowBadgeForType(CustomizationType slot);

    /// <summary>Returns a random item that is marked as new, or null.</summary>
    BaseCustomizationItemConfig? GetPriorItem();
}
