using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Lets the button beside it lead to the care for a need. During the first lessons only their arrow does.</summary>
public sealed class NeedButton(ContextType context) : Component
{
    [Inject] private readonly SignalBus _signalBus = null!;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        if (Container.Resolve<ITutorialService>().IsGameFlowTutorialCompleted())
            _signalBus.Fire(new TopLevelContextChangeRequestSignal(context));
    };
}
