namespace Nubbix.Game.Vivarok.Customization;

/// <summary>The slots of what the pet wears. Patterns and stickers have no items yet. Saved as names: rename none.</summary>
public enum CustomizationType { Body, Eyes, Brows, Nose, Hat, BodyPattern, Stickers, Chin, Teeth }

public static class CustomizationExtensions
{
    /// <summary>Returns the slot in which an item is worn; Body for a whole outfit.</summary>
    public static CustomizationType GetCustomizationTypeByType(this BaseCustomizationItemConfig? item) => item switch
    {
        BrowsConfig => CustomizationType.Brows,
        EyesConfig => CustomizationType.Eyes,
        HatConfig => CustomizationType.Hat,
        NoseConfig => CustomizationType.Nose,
        ChinConfig => CustomizationType.Chin,
        TeethConfig => CustomizationType.Teeth,
        _ => CustomizationType.Body,
    };
}
