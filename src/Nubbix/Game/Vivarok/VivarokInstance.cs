using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok;

/// <summary>Fired when a scene's pet has its view and its state machine.</summary>
public readonly record struct VivarokInstanceReady;

/// <summary>The pet of one scene: its view and its state machine.</summary>
public sealed class VivarokInstance(IVivarokViewProvider viewProvider, SignalBus signals, Container container, Waits waits) : IInitializable, ITickable, IDisposable
{
    public VivarokView? View { get; private set; }
    public StateMachine.StateMachine? StateMachine { get; private set; }

    public void Initialize() => waits.Forget(Begin());
    public void Tick() => StateMachine?.Tick();
    public void Dispose() => StateMachine?.Stop();

    private async Task Begin()
    {
        var view = await viewProvider.GetViewInstance();
        view.TryPrepareToUse();
        View = view;
        StateMachine = new StateMachine.StateMachine(this, container);
        StateMachine.Start(new IdleState(StateMachine));
        signals.Fire<VivarokInstanceReady>();
    }
}
