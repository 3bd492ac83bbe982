/*
 * Turns a rate into level changes by multiplying it by elapsed time, measured between Modify calls
 * or passed in as a whole interval. Both paths store the current time, so that no span is applied
 * twice. The sealed classes only fix the property type.
 */
namespace Nubbix.Game.Services.Properties.Modifiers;

/// <summary>Changes its property at a constant rate per second, until it is removed.</summary>
public abstract class ContinuousPropertyModifier<T>(float diffBySecond, IEnumerable<string>? initialTags)
    : AbstractPropertyModifier<T>(initialTags), IModifierByTime where T : AbstractProperty
{
    /// <summary>
    /// Null until the first update, so the first Modify call only records its time and changes
    /// nothing.
    /// </summary>
    private TimeSpan? _prevModifyTime;

    public float DiffBySecond => diffBySecond;

    public override void Modify(TimeSpan now)
    {
        // At a rate of -0.01, calls at 10 s and 12.5 s change the level by -0.025.
        if (_prevModifyTime is { } previous)
            Property?.UpdateLevelValue((float)(diffBySecond * (now - previous).TotalSeconds));
        // Advances even without a property, so one attached later isn't charged for the time
        // before.
        _prevModifyTime = now;
    }

    public void ModifyByTimeInterval(TimeSpan interval, TimeSpan now)
    {
        Property?.UpdateLevelValue((float)(diffBySecond * interval.TotalSeconds));
        _prevModifyTime = now;
    }

    /// <summary>
    /// Never ends by itself, so its owner has to remove it.
    /// </summary>
    public override bool IsAlive() => true;
}

public sealed class ContinuousMoodModifier(float diffBySecond, IEnumerable<string>? initialTags = null)
    : ContinuousPropertyModifier<MoodProperty>(diffBySecond, initialTags);

public sealed class ContinuousSatietyModifier(float diffBySecond, IEnumerable<string>? initialTags = null)
    : ContinuousPropertyModifier<SatietyProperty>(diffBySecond, initialTags);

public sealed class ContinuousCleaningModifier(float diffBySecond, IEnumerable<string>? initialTags = null)
    : ContinuousPropertyModifier<CleaningProperty>(diffBySecond, initialTags);

public sealed class ContinuousWashingModifier(float diffBySecond, IEnumerable<string>? initialTags = null)
    : ContinuousPropertyModifier<WashingProperty>(diffBySecond, initialTags);

public sealed class ContinuousEnergyModifier(float diffBySecond, IEnumerable<string>? initialTags = null)
    : ContinuousPropertyModifier<EnergyProperty>(diffBySecond, initialTags);
