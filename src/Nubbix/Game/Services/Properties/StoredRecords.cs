using Nubbix.Game.Services.Properties.Modifiers;

namespace Nubbix.Game.Services.Properties;

/// <summary>A property as the profile keeps it.</summary>
[Saved("Property")]
public sealed record PropertyRecord(PropertyType Type, float Level, float Min, float Max)
{
    public static PropertyRecord Of(AbstractProperty property) => new(property.Type, property.Level.Value, property.Min, property.Max);

    /// <summary>Null for what can't be a property of its own. The range is the game's business, whatever was stored.</summary>
    public AbstractProperty? Restore()
    {
        var level = Math.Clamp(Level, 0, 1);
        return Type switch
        {
            PropertyType.Mood => new MoodProperty(level),
            PropertyType.Satiety => new SatietyProperty(level),
            PropertyType.Energy => new EnergyProperty(level),
            PropertyType.Cleaning => new CleaningProperty(level),
            PropertyType.Washing => new WashingProperty(level),
            _ => null,
        };
    }
}

/// <summary>A modifier that works by time, as the profile keeps it.</summary>
[Saved("Modifier")]
public sealed record ModifierRecord(PropertyType Type, float DiffBySecond, List<string> Tags)
{
    public IPropertyModifier? Restore() => float.IsFinite(DiffBySecond) ? ContinuousModifiers.Create(Type, DiffBySecond, Tags) : null;
}
