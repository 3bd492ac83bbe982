using Nubbix.Game.Services.Properties;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>The pet isn't well enough for what the player wants.</summary>
public sealed class PropertyLevelException() : Exception("Property level not valid");

/// <summary>Fails, and points the player at the property, when it is too low.</summary>
public sealed class CheckPropertyLevel(PropertyRestriction restriction, IPropertiesService properties, SignalBus signals) : Command
{
    public override Task Execute()
    {
        var property = properties.PropertiesSet.Get(restriction.Type);
        if (property is null || property.Progress >= restriction.Level / 100)
            return Task.CompletedTask;
        signals.Fire(new PropertyLevelRequireSignal(property));
        return Task.FromException(new PropertyLevelException());
    }
}
