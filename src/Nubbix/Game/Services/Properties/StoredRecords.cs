using Nubbix.Game.Services.Properties.Modifiers;

namespace Nubbix.Game.Services.Properties;

/// <summary>The saved form of a property.</summary>
[Saved("Property")]
public sealed record PropertyRecord(PropertyType Type, float Level, float Min, float Max)
{
    private const float LargestRange = 100;

    public static PropertyRecord Of(AbstractProperty property) => new(property.Type, property.Level.Value, property.Min, property.Max);

    /// <summary>Recreates the property; null for a combined or unknown type. An invalid range becomes 0 to 1, also one so large that the need would never drop.</summary>
    public AbstractProperty? Restore()
    {
        var (min, max) = Max - Min is > 0 and <= LargestRange ? (Min, Max) : (0, 1);
        var level = Math.Clamp(Level, min, max);
        AbstractProperty? property = Type switch
        {
            PropertyType.Mood => new MoodProperty(level),
            PropertyType.Satiety => new SatietyProperty(level),
            PropertyType.Energy => new EnergyProperty(level),
            PropertyType.Cleaning => new CleaningProperty(level),
            PropertyType.Washing => new WashingProperty(level),
            _ => null,
        };
        if (property is not null)
            (property.Min, property.Max) = (min, max);
        return property;
    }
}

/// <summary>The saved form of a time-based modifier.</summary>
[Saved("Modifier")]
public sealed record ModifierRecord(PropertyType Type, float DiffBySecond, List<string> Tags)
{
    public IPropertyModifier? Restore() => float.IsFinite(DiffBySecond) ? ContinuousModifiers.Create(Type, DiffBySecond, Tags) : null;
}
