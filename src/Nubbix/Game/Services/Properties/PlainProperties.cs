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

/// <summary>How free the pet is of the pieces of dirt that the player pulls off; 1 is clean.</summary>
public sealed class CleaningProperty(float initialValue) : AbstractProperty(initialValue)
{
    public override PropertyType Type => PropertyType.Cleaning;
}

/// <summary>How free the pet's skin is of grime, which washing removes; 1 is clean.</summary>
public sealed class WashingProperty(float initialValue) : AbstractProperty(initialValue)
{
    public override PropertyType Type => PropertyType.Washing;
}
