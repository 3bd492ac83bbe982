using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Mechanics.Squishing.Manual;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Contexts.ActivationListeners;

/// <summary>
/// Signals that care for the mood has begun when the player squeezes the pet, and that it has ended 2 seconds after the release, or at once during the care lessons.
/// </summary>
public sealed class MoodActivationListener(
    ITutorialService tutorial, ManualSquishingManager squishing, VivarokInstance vivarok, ContextControlSystem contexts, SignalBus signals, Waits waits) : IInitializable
{
    private const float Pause = 2;

    private Waits? _pause;

    public void Initialize()
    {
        squishing.OnSquishingStart.AddListener(OnStart, waits.Owner);
        squishing.OnSquishingEnd.AddListener(OnEnd, waits.Owner);
        // the next activity, such as sleep, must not end with the pause after this one
        signals.Subscribe<ContextActivatedSignal>(() => _pause?.Owner.End());
    }

    private void OnStart(ManualSquishingEvent squeeze) => contexts.ActivateContext();

    private void OnEnd(ManualSquishingEvent squeeze)
    {
        // squeezing doesn't wake the pet, and its sleep is an activity too
        if (vivarok.StateMachine?.CurrentState is SleepState)
            return;
        _pause?.Owner.End();
        _pause = waits.ForPart();
        _pause.Forget(Deactivate(_pause));
    }

    private async Task Deactivate(Waits pause)
    {
        if (tutorial.IsGameFlowTutorialCompleted())
            await pause.Delay(Pause);
        contexts.DeactivateContext();
    }
}

public static class MoodActivationListenerInstaller
{
    public static void Install(Container container) => container.Single<MoodActivationListener>();
}
