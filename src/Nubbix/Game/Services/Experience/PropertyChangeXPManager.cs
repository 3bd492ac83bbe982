using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.Experience;

/// <summary>Grants XP for rises in the pet's needs, once per frame.</summary>
public sealed class PropertyChangeXPManager(
    IRemoteConfigService remoteConfig, IPropertiesService properties, IExperienceService experience, Lifetime life) : IInitializable, ILateTickable
{
    private readonly List<PropertyXpAccumulator> _trackers = [];
    private int _stops;

    public void StartTracking() => _stops = Math.Max(0, _stops - 1);

    /// <summary>Pauses granting. XP keeps accumulating and is granted once every call has been matched by StartTracking.</summary>
    public void StopTracking() => _stops++;

    public void Initialize()
    {
        foreach (var (type, impact) in remoteConfig.GetValue("expiriencePropertyImpact").ParseEach<PropertyModificationData>())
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
