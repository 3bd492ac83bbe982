using Nubbix.Services.Analytics;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI;

/// <summary>Opens the settings.</summary>
public sealed class SettingsAdsOfferButton : Component
{
    [Inject(NavigatorId.RootModals)] private readonly QueueNavigator _modalsNavigator = null!;
    [Inject(Optional = true)] private readonly IAnalyticsService? _analyticsService = null;

    public static RectNode Template() => SidePanelNavButton.Template("Settings", "settings/title", Thing.Template("gear", 54), new SettingsAdsOfferButton());

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        if (_modalsNavigator.Current is SettingsModal)
            return;
        _analyticsService?.TrackEvent("settings", "open_settings");
        _modalsNavigator.Enqueue<SettingsModal>();
    };
}
