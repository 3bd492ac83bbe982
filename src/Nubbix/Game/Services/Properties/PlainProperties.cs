namespace Nubbix.Game.Services.Properties;

public sealed class MoodProperty(float initialValue) : AbstractProperty(initialValue)
{
    public override PropertyType Type => PropertyType.Mood;
}

public sealed class SatietyProperty(float initialValue) : AbstractProperty(initialValue)
{
    public override PropertyType Type => PropertyType.Satiety;
}

public sealed class EnergyProperty(float initialValue) : AbstractProperty(initialValue)
{
    public override PropertyType Type => PropertyType.Energy;
}

/// <summary>Cleanliness from debris stuck to the pet; 1 is clean.</summary>
public sealed class CleaningProperty(float initialValue) : AbstractProperty(initialValue)
{
    public override PropertyType Type => PropertyType.Cleaning;
}

/// <summary>Cleanliness from dirt, restored by washing; 1 is clean.</summary>
public sealed class WashingProperty(float initialValue) : AbstractProperty(initialValue)
{
    public override PropertyType Type => PropertyType.Washing;
}
