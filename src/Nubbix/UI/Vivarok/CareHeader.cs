using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>Applies the current care screen's header setup while no other screen covers the home.</summary>
public sealed class CareHeader(
    Header header, [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.Vivarok)] StackNavigator careScreens) : ITickable, IDisposable
{
    private HeaderSetup? _shown;

    /// <summary>
    /// Builds the home's header setup. The need gauges are in the header unless the bottom panel shows them. Level and egg counter are hidden during the main
    /// tutorial.
    /// </summary>
    public static HeaderSetup Setup(IRemoteConfigService remoteConfig, ITutorialService tutorial, Action? close = null, CloseSign? sign = null)
    {
        var hasNeeds = !remoteConfig.GetValue("useBottomTabbar").BoolValue;
        var knowsCare = tutorial.IsGameFlowTutorialCompleted();
        return new(headerEnabled: true, experienceBarEnabled: knowsCare, lootBoxPanelEnabled: knowsCare,
            rightButtonEnabled: close is not null, propertiesPanelEnabled: hasNeeds, hasNeeds ? LootBoxPanelPosition.Right : LootBoxPanelPosition.Center, close) { CloseSign = sign };
    }

    public void Tick() => Show(screens.Front is VivarokScreen ? (careScreens.Current as IHeaderSetupProvider)?.HeaderSetup : null);
    public void Dispose() => Show(null);

    private void Show(HeaderSetup? setup)
    {
        if (setup == _shown)
            return;
        if (_shown is not null)
            header.RemoveVisualSetup(_shown);
        if (setup is not null)
            header.AddVisualSetup(setup);
        _shown = setup;
    }
}
