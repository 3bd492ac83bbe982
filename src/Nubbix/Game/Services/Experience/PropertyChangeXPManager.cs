using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.Experience;

/// <summary>Turns good care into experience: once a frame, for everything that has risen.</summary>
public sealed class PropertyChangeXPManager(
    IRemoteConfigService remoteConfig, IPropertiesService properties, IExperienceService experience, Lifetime life) : IInitializable, ILateTickable
{
    private readonly List<PropertyXpAccumulator> _trackers = [];
    private int _stops;

    public void StartTracking() => _stops = Math.Max(0, _stops - 1);

    /// <summary>What rises meanwhile is granted when everybody who stopped tracking has started it again.</summary>
    public void StopTracking() => _stops++;

    public void Initialize()
    {
        foreach (var (type, impact) in remoteConfig.GetValue("expiriencePropertyImpact").ParseList<PropertyModificationData>())
        {
            if (properties.PropertiesSet.Get(type) is { } property)
                _trackers.Add(new PropertyXpAccumulator(property, impact, life));
        }
    }

    public void LateTick()
    {
        if (_stops > 0)
            return;

        var xp = 0f;
        foreach (var tracker in _trackers)
            xp += tracker.ReleaseXP();
        if (xp > 0)
            experience.AddExperience(xp);
    }
}
