namespace Nubbix.Game.Services.Properties;

/// A change in percent of the property's range.
public readonly record struct PropertyModificationData(PropertyType Type, float Impact);

/// The least level, in percent, at which something is allowed.
public readonly record struct PropertyRestriction(PropertyType Type, float Level);

/// A property is too low for what the player wants.
public readonly record struct PropertyLevelRequireSignal(AbstractProperty Property);
