using System.Globalization;

namespace Nubbix.Game.Services.Properties;

/// <summary>One of the pet's needs, as a level between Min and Max.</summary>
public abstract class AbstractProperty(float initialValue)
{
    private readonly ObservableValue<float> _level = new(initialValue);

    // kept as a double: one frame's drain is so small that float rounding would distort it
    private double _exact = initialValue;

    public abstract PropertyType Type { get; }

    public IObservableValue<float> Level => _level;
    public float Min { get; set; }
    public float Max { get; set; } = 1;

    /// <summary>Where the level lies in its range, from 0 to 1.</summary>
    public float Progress => (Level.Value - Min) / (Max - Min);

    public virtual void UpdateLevelValue(float diff)
    {
        if (float.IsNaN(diff))
            throw new ArgumentException($"{GetType().Name} can't change by something that is not a number", nameof(diff));
        SetLevel(Math.Clamp(_exact + diff, Min, Max));
    }

    protected void SetLevel(double value)
    {
        _exact = value;
        _level.Set((float)value);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{GetType().Name}: {Level.Value}");
}
