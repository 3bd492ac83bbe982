using Nubbix.Game.Services.Properties;

namespace Nubbix.Game.Services.Experience;

/// <summary>Accumulates XP for every rise of one property.</summary>
public sealed class PropertyXpAccumulator
{
    private const float Percent = 100;

    private readonly float _experienceImpact;
    private float _gathered;

    /// <summary>experienceImpact is the XP for each percent that the property rises.</summary>
    public PropertyXpAccumulator(AbstractProperty property, float experienceImpact, Lifetime life)
    {
        _experienceImpact = experienceImpact;
        property.Level.AddOnChangeListener(OnLevelChanged, life);
    }

    public float ReleaseXP()
    {
        var released = _gathered;
        _gathered = 0;
        return released;
    }

    private void OnLevelChanged(float newLevel, float oldLevel)
    {
        if (newLevel > oldLevel)
            _gathered += (newLevel - oldLevel) * Percent * _experienceImpact;
    }
}
