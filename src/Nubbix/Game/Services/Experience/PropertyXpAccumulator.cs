using Nubbix.Game.Services.Properties;

namespace Nubbix.Game.Services.Experience;

/// <summary>Gathers experience for every rise of one property.</summary>
public sealed class PropertyXpAccumulator : IDisposable
{
    private const float Percent = 100;

    private readonly AbstractProperty _property;
    private readonly float _experienceImpact;
    private float _gathered;

    /// <summary>The impact is experience for each percent of rise.</summary>
    public PropertyXpAccumulator(AbstractProperty property, float experienceImpact)
    {
        _property = property;
        _experienceImpact = experienceImpact;
        property.Level.AddOnChangeListener(OnLevelChanged);
    }

    public float ReleaseXP()
    {
        var released = _gathered;
        _gathered = 0;
        return released;
    }

    public void Dispose() => _property.Level.RemoveOnChangeListener(OnLevelChanged);

    private void OnLevelChanged(float newLevel, float oldLevel)
    {
        if (newLevel > oldLevel)
            _gathered += (newLevel - oldLevel) * Percent * _experienceImpact;
    }
}
