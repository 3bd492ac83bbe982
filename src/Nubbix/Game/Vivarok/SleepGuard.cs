using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok;

/// <summary>Removes the sleep modifiers whenever the pet leaves the sleep state, and when the home scene opens or closes.</summary>
public sealed class SleepGuard(VivarokInstance vivarok, IPropertiesService properties, Container container) : IInitializable, IDisposable
{
    public void Initialize()
    {
        EndSleep();
        vivarok.StateMachine?.OnStateChange.AddListener(OnStateChanged, container.Lifetime);
    }

    public void Dispose() => WakeUp.EndRest(properties);

    private void OnStateChanged(VivarekStateChangeData change)
    {
        if (change is { LastState: SleepState, CurrentState: not SleepState })
            EndSleep();
    }

    private void EndSleep() => _ = Command.Create<WakeUp>(container).Execute();
}
