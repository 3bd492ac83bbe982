using System.Diagnostics.CodeAnalysis;

namespace Nubbix.Game.Services.Properties;

/// <summary>A change to one of the pet's needs. Impact is in percent of the need's range.</summary>
public readonly record struct PropertyModificationData(PropertyType Type, float Impact);

/// <summary>The minimum level of a property, in percent, that an action requires.</summary>
public readonly record struct PropertyRestriction(PropertyType Type, float Level)
{
    public bool IsMetBy([NotNullWhen(false)] AbstractProperty? property) => property is null || property.Progress >= Level / 100;
}

/// <summary>Fired when a property is too low for the action that the player tried.</summary>
public readonly record struct PropertyLevelRequireSignal(AbstractProperty Property);
