using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

/// <summary>The player has won or earned something to wear.</summary>
public readonly record struct NewCustomizationUnlockedEvent(BaseCustomizationItemConfig Item);

/// <summary>The pet wears something else.</summary>
public readonly record struct CustomizationItemDressedEvent(BaseCustomizationItemConfig Item);

/// <summary>The player looks at what there is for one place at the pet.</summary>
public readonly record struct CustomizationCategoryOpened(CustomizationType CustomizationType);
