using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Makes the Button on its node open a need's care screen. Clicks are ignored during the main tutorial, which has its own arrow button for that.</summary>
public sealed class NeedButton(ContextType context) : Component
{
    [Inject] private readonly SignalBus _signalBus = null!;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        if (Container.Resolve<ITutorialService>().IsGameFlowTutorialCompleted())
            _signalBus.Fire(new TopLevelContextChangeRequestSignal(context));
    };
}
