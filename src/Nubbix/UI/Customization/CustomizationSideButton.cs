using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Customization;

/// <summary>The wardrobe's entry of the side panel, where no bottom panel has one.</summary>
public static class CustomizationSideButton
{
    public static RectNode Template() => SidePanelNavButton.Template("Customization", "wardrobe/dress", Icon.Template("hat", Look.Level, 56), new CustomizationButton());
}
