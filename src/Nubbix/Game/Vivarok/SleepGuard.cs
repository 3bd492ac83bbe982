using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok;

/// <summary>Only a sleeping pet rests: whatever woke it, and also if its home was left while it slept.</summary>
public sealed class SleepGuard(VivarokInstance vivarok, Container container) : IInitializable
{
    public void Initialize()
    {
        EndSleep();
        vivarok.StateMachine?.OnStateChange.AddListener(OnStateChanged, container.Lifetime);
    }

    private void OnStateChanged(VivarekStateChangeData change)
    {
        if (change is { LastState: SleepState, CurrentState: not SleepState })
            EndSleep();
    }

    private void EndSleep() => _ = Command.Create<WakeUp>(container).Execute();
}
