namespace Nubbix.Game.Services.Properties;

/// <summary>A change in percent of the property's range.</summary>
public readonly record struct PropertyModificationData(PropertyType Type, float Impact);

/// <summary>The least level, in percent, at which something is allowed.</summary>
public readonly record struct PropertyRestriction(PropertyType Type, float Level);

/// <summary>A property is too low for what the player wants.</summary>
public readonly record struct PropertyLevelRequireSignal(AbstractProperty Property);
