using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Lets the button beside it lead to the care for a need, as soon as the first lessons are over.</summary>
public sealed class NeedButton(ContextType context) : Component
{
    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject(Optional = true)] private readonly ITutorialService? _tutorialService = null;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        if (_tutorialService?.IsGameFlowTutorialCompleted() == true)
            _signalBus.Fire(new TopLevelContextChangeRequestSignal(context));
    };
}
