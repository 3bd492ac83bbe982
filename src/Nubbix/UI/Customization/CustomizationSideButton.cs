using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Customization;

/// <summary>The wardrobe button in the side panel, for layouts without one in the bottom panel.</summary>
public static class CustomizationSideButton
{
    public static RectNode Template() => SidePanelNavButton.Template("Customization", "wardrobe/dress", Icon.Template("hat", Look.Level, 56), new LooksButton());
}
