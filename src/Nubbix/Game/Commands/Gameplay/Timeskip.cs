using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Properties.Modifiers;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>Makes the pet's needs rise or fall at once, as if the configured number of minutes had passed. The remote config can limit this to energy.</summary>
public sealed class Timeskip(IPropertiesService properties, ITutorialService tutorial, IRemoteConfigService remoteConfig, Clock clock) : Command
{
    public override Task Execute()
    {
        // round the skipped time down to whole seconds
        var span = TimeSpan.FromSeconds(Math.Truncate((float)remoteConfig.GetValue("timeskipMinutes").DoubleValue * 60));
        var isEnergyOnly = IsEnergyOnly();
        foreach (var modifier in properties.PropertiesModifiers)
        {
            if (modifier is IModifierByTime byTime && (!isEnergyOnly || modifier.PropertyType == typeof(EnergyProperty)))
                byTime.ModifyByTimeInterval(span, clock.SinceStart);
        }
        return Task.CompletedTask;
    }

    private bool IsEnergyOnly() =>
        remoteConfig.GetValue("ignoreAllPropertiesWhenTimeSkip").BoolValue
        || remoteConfig.GetValue("ignoreAllPropertiesWhenTimeSkipTutorial").BoolValue && !tutorial.IsStepCompleted(TutorialStep.TimeSkip);
}
