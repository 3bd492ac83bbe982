using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.StartScreens;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Scenes;
using Nubbix.UI.Vivarok;

namespace Nubbix.Game.Commands.Gameplay.Contexts;

/// <summary>Brings the player home to the pet, with what happened elsewhere and the need to begin with. Create it from the root container: it outlives the scene that it replaces.</summary>
public sealed class ApplyMainGameState : Command
{
    private const int FirstPictures = 3;

    [Inject] private readonly Waits _waits = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly IScenesService _scenes = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;
    [Inject(NavigatorId.RootLoader)] private readonly QueueNavigator _loaders = null!;

    private readonly IReadOnlyList<PropertyModificationData>? _propertiesModification;
    private readonly ContextType _targetContextType;

    public ApplyMainGameState(IReadOnlyList<PropertyModificationData>? propertiesModification = null, ContextType targetContextType = ContextType.None) =>
        (_propertiesModification, _targetContextType) = (propertiesModification, targetContextType);

    public override async Task Execute()
    {
        // the splash screen covers the first loading already
        var loader = _screens.Current is BootstrapUIScreen ? null : _loaders.Enqueue<LoaderAlert>();
        try
        {
            await _scenes.LoadScene(HomeScene.Name, LoadMode.Single, Bind);
            // the first pictures take long, and nobody should see them being made
            for (var picture = 0; picture < FirstPictures; picture++)
                await _waits.EndOfFrame();
            _screens.ResetTo<VivarokScreen>();
        }
        finally
        {
            if (loader is not null)
                _ = _loaders.CreateCloseRequest(loader);
        }
        _signals.Fire<MainGameStateAppliedSignal>();
    }

    private void Bind(Container home)
    {
        if (_propertiesModification is not null)
            home.Value(_propertiesModification, InitialPropertiesImpactApplier.InitialImpact);
        home.Value(_targetContextType, ContextControlSystem.InitialContextId);
    }
}
