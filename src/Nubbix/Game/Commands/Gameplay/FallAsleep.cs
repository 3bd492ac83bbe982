using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Properties.Modifiers;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>Puts the pet to sleep. If a property is too low, the pet refuses and the command fails.</summary>
public sealed class FallAsleep(
    VivarokInstance vivarok, IPropertiesService properties, ITutorialService tutorial, IRemoteConfigService remoteConfig, Container container) : Command
{
    public override async Task Execute()
    {
        try
        {
            foreach (var restriction in Restrictions())
                await Create<CheckPropertyLevel>(container, restriction).Execute();
        }
        catch (PropertyLevelException)
        {
            vivarok.View!.Animator.SetTrigger(AnimatorTriggers.Refuses);
            throw;
        }

        var machine = vivarok.StateMachine!;
        if (machine.CurrentState is not SleepState)
            machine.ProcessInput(new SleepInput());
        // check the state again: a pet that is being touched ignores SleepInput, and must not regain energy while awake
        if (machine.CurrentState is SleepState && properties.GetPropertyModifiers(ModifiersTags.Sleeping).Count == 0)
            AddSleep();
    }

    private void AddSleep()
    {
        foreach (var (type, impact) in remoteConfig.GetValue("sleepBySecondImpact").ParseEach<PropertyModificationData>())
        {
            if (ContinuousModifiers.Create(type, impact / 100, ModifiersTags.Sleeping, ModifiersTags.DestroyOnRestart) is { } modifier)
                properties.AddPropertyModifier(modifier);
        }
    }

    /// <summary>The property levels required for sleep; none until the sleep lessons are completed, or if the server's list is unreadable.</summary>
    private List<PropertyRestriction> Restrictions() =>
        tutorial.IsStepCompleted(TutorialStep.Sleeping) && tutorial.IsStepCompleted(TutorialStep.TimeSkip)
            ? remoteConfig.GetValue("sleepingRestrictions").WithoutDefault.ParseList<PropertyRestriction>() : [];
}
