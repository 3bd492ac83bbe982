using Nubbix.UI.Vivarok;

namespace Nubbix.UI;

/// <summary>The side panel's button for the settings. It behaves like the header's settings button.</summary>
public static class SettingsSideButton
{
    public static RectNode Template() => SidePanelNavButton.Template("Settings", "settings/title", Thing.Template("gear", 54), new SettingsAdsOfferButton());
}
