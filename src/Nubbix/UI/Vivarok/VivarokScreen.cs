using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// The root screen of the pet's home. The care screens lie below it, over the pet.
public sealed class VivarokScreen : FadingStackScreen, IHeaderSetupProvider
{
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;

    public HeaderSetup HeaderSetup
    {
        get
        {
            var hasBottomBar = _remoteConfig.GetValue("useBottomTabbar").BoolValue;
            return new(headerEnabled: true, experienceBarEnabled: true, lootBoxPanelEnabled: true, rightButtonEnabled: false,
                propertiesPanelEnabled: !hasBottomBar, hasBottomBar ? LootBoxPanelPosition.Center : LootBoxPanelPosition.Right);
        }
    }

    public static RectNode Template()
    {
        var node = new RectNode("Pet", new VivarokScreen(), new CanvasGroup());
        node.Stretch();
        return node;
    }

    public void SetTargetContextId(ContextType type)
    {
        if (type != ContextType.None)
            _signals.Fire(new TopLevelContextChangeRequestSignal(type, IsSwitchedByUser: false));
    }
}
