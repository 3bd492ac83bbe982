using Nubbix.Game.Services.Properties.Modifiers;

namespace Nubbix.Game.Services.Properties;

/// A property as the profile keeps it.
[Saved("Property")]
public sealed record PropertyRecord(PropertyType Type, float Level, float Min, float Max)
{
    public static PropertyRecord Of(AbstractProperty property) => new(property.Type, property.Level.Value, property.Min, property.Max);

    /// Null for what can't be a property of its own, or has lost its level.
    public AbstractProperty? Restore()
    {
        AbstractProperty? property = Type switch
        {
            PropertyType.Mood => new MoodProperty(Level),
            PropertyType.Satiety => new SatietyProperty(Level),
            PropertyType.Energy => new EnergyProperty(Level),
            PropertyType.Cleaning => new CleaningProperty(Level),
            PropertyType.Washing => new WashingProperty(Level),
            _ => null,
        };
        if (property is null || !(Max > Min) || !float.IsFinite(Level))
            return null;
        (property.Min, property.Max) = (Min, Max);
        return property;
    }
}

/// A modifier that works by time, as the profile keeps it.
[Saved("Modifier")]
public sealed record ModifierRecord(PropertyType Type, float DiffBySecond, List<string> Tags)
{
    public IPropertyModifier? Restore() => float.IsFinite(DiffBySecond) ? ContinuousModifiers.Create(Type, DiffBySecond, Tags) : null;
}
