using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.StartScreens;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Scenes;
using Nubbix.UI.Vivarok;

namespace Nubbix.Game.Commands.Gameplay.Contexts;

/// <summary>
/// Loads the home scene, passing it the property changes earned elsewhere and the care context to open. Create it from the root container: it outlives the scene
/// that it replaces.
/// </summary>
public sealed class ApplyMainGameState(
    IReadOnlyList<PropertyModificationData>? propertiesModification = null, ContextType targetContextType = ContextType.None) : Command
{
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly SceneTravel _travel = null!;
    [Inject] private readonly Places _places = null!;

    public override async Task Execute()
    {
        await _travel.GoTo(HomeScene.Name, Bind, _places.Open<VivarokScreen>);
        _signals.Fire<MainGameStateAppliedSignal>();
    }

    private void Bind(Container home)
    {
        if (propertiesModification is not null)
            home.Value(propertiesModification, InitialPropertiesImpactApplier.InitialImpact);
        home.Value(targetContextType, ContextControlSystem.InitialContextId);
    }
}
