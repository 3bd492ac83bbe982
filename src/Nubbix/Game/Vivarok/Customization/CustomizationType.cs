namespace Nubbix.Game.Vivarok.Customization;

/// <summary>The places at the pet for something to wear.</summary>
public enum CustomizationType { Body, Eyes, Brows, Nose, Hat, BodyPattern, Stickers, Chin, Teeth }

public static class CustomizationExtensions
{
    /// <summary>What has no place of its own counts as the body.</summary>
    public static CustomizationType GetCustomizationTypeByType(BaseCustomizationItemConfig? config) => config switch
    {
        EyesConfig => CustomizationType.Eyes,
        BrowsConfig => CustomizationType.Brows,
        NoseConfig => CustomizationType.Nose,
        HatConfig => CustomizationType.Hat,
        ChinConfig => CustomizationType.Chin,
        TeethConfig => CustomizationType.Teeth,
        _ => CustomizationType.Body,
    };
}
