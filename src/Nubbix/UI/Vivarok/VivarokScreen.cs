using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Scenes;
using Nubbix.UI.Tabs;

namespace Nubbix.UI.Vivarok;

/// <summary>The root screen of the pet's home. It has no content of its own: the care screens are on a lower layer, between it and the pet.</summary>
public sealed class VivarokScreen : FadingStackScreen, IHeaderSetupProvider, IMainScreenActivationListener
{
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly IScenesService _scenes = null!;
    [Inject] private readonly SceneTravel _travel = null!;
    [Inject] private readonly IAdsMonetizationService _adsMonetization = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;

    public HeaderSetup HeaderSetup => CareHeader.Setup(_remoteConfig, _tutorial);

    public static RectNode Template() => new RectNode("Pet", new VivarokScreen(), new CanvasGroup()).Stretch();

    /// <summary>Reloads the home scene if another scene replaced it, unless a scene change is already under way.</summary>
    public override void OnBecameActive()
    {
        base.OnBecameActive();
        OnMainScreenActivation();
    }

    public void OnMainScreenActivation()
    {
        // check that this screen is still in front: its tab may finish fading in while MainScreen, which holds the tabs, is already closing
        if (_screens.Front == this && !_scenes.IsLoaded(HomeScene.Name) && !_travel.IsUnderWay)
            Waits.Forget(_travel.GoTo(HomeScene.Name, isCoveredAtOnce: true));
    }

    public void SetTargetContextId(ContextType type)
    {
        if (type != ContextType.None)
            _signals.Fire(new TopLevelContextChangeRequestSignal(type, IsSwitchedByUser: false));
    }

    protected override Task BeforeAppearing() => _adsMonetization.TryShowInterstitial(InterstitialPlacements.VIVAROK_SCREEN_SHOWN);
}
