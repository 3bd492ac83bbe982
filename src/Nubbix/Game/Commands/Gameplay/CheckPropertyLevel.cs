using Nubbix.Game.Services.Properties;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>One of the pet's properties is too low for the requested action.</summary>
public sealed class PropertyLevelException() : Exception("Property level not valid");

/// <summary>Fails if a property of the pet is below the required level, and then fires a signal so that the UI highlights that property.</summary>
public sealed class CheckPropertyLevel(PropertyRestriction restriction, IPropertiesService properties, SignalBus signals) : Command
{
    public override Task Execute()
    {
        var property = properties.PropertiesSet.Get(restriction.Type);
        if (restriction.IsMetBy(property))
            return Task.CompletedTask;
        signals.Fire(new PropertyLevelRequireSignal(property));
        return Task.FromException(new PropertyLevelException());
    }
}
