using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Scenes;

namespace Nubbix.UI.Vivarok;

/// <summary>The root screen of the pet's home. The care screens lie below it, over the pet.</summary>
public sealed class VivarokScreen : FadingStackScreen, IHeaderSetupProvider
{
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IScenesService _scenes = null!;
    [Inject] private readonly IAdsMonetizationService _adsMonetization = null!;
    [Inject(NavigatorId.RootLoader)] private readonly QueueNavigator _loaders = null!;

    public HeaderSetup HeaderSetup => CareHeader.Setup(_remoteConfig);

    public static RectNode Template()
    {
        var node = new RectNode("Pet", new VivarokScreen(), new CanvasGroup());
        node.Stretch();
        return node;
    }

    public bool IsSceneLoaded() => _scenes.IsLoaded(HomeScene.Name);

    /// <summary>Whatever took the home's place, the player comes back to it.</summary>
    public override void OnBecameActive()
    {
        base.OnBecameActive();
        Waits.Forget(TryLoadScene);
    }

    public override void OnAppear(Action? onComplete) => Waits.Forget(AppearAfterAdvertisement(onComplete));

    public void SetTargetContextId(ContextType type)
    {
        if (type != ContextType.None)
            _signals.Fire(new TopLevelContextChangeRequestSignal(type, IsSwitchedByUser: false));
    }

    private async Task TryLoadScene()
    {
        if (IsSceneLoaded())
            return;
        var loader = _loaders.Enqueue<LoaderAlert>();
        try
        {
            await _scenes.LoadScene(HomeScene.Name, LoadMode.Single);
        }
        finally
        {
            _ = _loaders.CreateCloseRequest(loader);
        }
    }

    private async Task AppearAfterAdvertisement(Action? onComplete)
    {
        try
        {
            await _adsMonetization.TryShowInterstitial("vivarokScreenShown");
        }
        finally
        {
            base.OnAppear(onComplete);
        }
    }
}
