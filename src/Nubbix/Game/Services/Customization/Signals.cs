using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

/// <summary>Fired when the player gets a new wardrobe item, except through ForceUnlockWithAd, or ForceUnlock without isNewItem.</summary>
public readonly record struct NewCustomizationUnlockedEvent(BaseCustomizationItemConfig Item);

/// <summary>Fired when an item is equipped.</summary>
public readonly record struct CustomizationItemDressedEvent(BaseCustomizationItemConfig Item);

/// <summary>Fired when the player opens a wardrobe category.</summary>
public readonly record struct CustomizationCategoryOpened(CustomizationType CustomizationType);
