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

/// <summary>How free the pet is of things that stick to it.</summary>
public sealed class CleaningProperty(float initialValue) : AbstractProperty(initialValue)
{
    public override PropertyType Type => PropertyType.Cleaning;
}

/// <summary>How free the pet is of grime.</summary>
public sealed class WashingProperty(float initialValue) : AbstractProperty(initialValue)
{
    public override PropertyType Type => PropertyType.Washing;
}
