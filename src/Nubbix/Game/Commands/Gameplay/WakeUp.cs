/*
 * Sends the wake-up input to the pet's state machine, if there is one, and removes the modifiers
 * tagged Sleeping, which FallAsleep adds.
 */
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Properties.Modifiers;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;

namespace Nubbix.Game.Commands.Gameplay;

public sealed class WakeUp(VivarokInstance vivarok, IPropertiesService properties) : Command
{
    public override Task Execute()
    {
        vivarok.StateMachine?.ProcessInput(new WakeUpInput());
        EndRest(properties);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Stops the effects of sleep without touching the pet's state, and needs no command instance.
    /// </summary>
    public static void EndRest(IPropertiesService properties)
    {
        foreach (var modifier in properties.GetPropertyModifiers(ModifiersTags.Sleeping))
            properties.RemovePropertyModifier(modifier);
    }
}
