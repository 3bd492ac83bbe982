namespace Nubbix.Game.Services.Properties;

/// <summary>A change in percent of the property's range.</summary>
public readonly record struct PropertyModificationData(PropertyType Type, float Impact);

/// <summary>The minimum level of a property, in percent, that an action requires.</summary>
public readonly record struct PropertyRestriction(PropertyType Type, float Level);

/// <summary>Fired when a property is too low for the action that the player tried.</summary>
public readonly record struct PropertyLevelRequireSignal(AbstractProperty Property);
