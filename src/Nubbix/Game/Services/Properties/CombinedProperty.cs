/*
 * Keeps a level that is computed from other properties: the constructor listens to each part, and
 * any change recomputes the mean.
 */
namespace Nubbix.Game.Services.Properties;

/// <summary>A derived property whose level is the mean of other properties.</summary>
public abstract class CombinedProperty : AbstractProperty
{
    private readonly AbstractProperty[] _parts;
    private readonly Log _log;

    protected CombinedProperty(Log log, params AbstractProperty[] parts) : base(0)
    {
        _log = log;
        _parts = parts;
        foreach (var part in parts)
            part.Level.AddOnChangeListener((_, _) => Combine());
        // Sets the level from the parts' current state, without waiting for the first change.
        Combine();
    }

    /// <summary>
    /// Rejects direct changes, because the next change of a part would overwrite them.
    /// </summary>
    public override void UpdateLevelValue(float diff) => _log.Error("Trying to update combined property");

    private void Combine()
    {
        // Averages Progress rather than Level, so parts with different ranges count equally: 50 in
        // a range of 0 to 100 and 1 in a range of 0 to 1 give 0.75. At least one part is needed
        // for a valid mean.
        var sum = 0f;
        foreach (var part in _parts)
            sum += part.Progress;
        SetLevel(sum / _parts.Length);
    }
}

/// <summary>
/// With a single part, the level simply equals the progress of washing.
/// </summary>
public sealed class HygieneProperty(Log log, WashingProperty washing) : CombinedProperty(log, washing)
{
    public override PropertyType Type => PropertyType.Hygiene;
}
