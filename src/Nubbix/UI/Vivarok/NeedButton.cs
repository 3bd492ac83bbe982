using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;

namespace Nubbix.UI.Vivarok;

/// <summary>Lets the button beside it lead to the care for a need. One that the player doesn't know yet isn't shown to him.</summary>
public sealed class NeedButton(ContextType context) : Component
{
    [Inject] private readonly SignalBus _signalBus = null!;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () => _signalBus.Fire(new TopLevelContextChangeRequestSignal(context));
}
