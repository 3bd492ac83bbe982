using Nubbix.Game.Services.Properties;
using Nubbix.Services.AppState;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.Experience;

/// <summary>Grants XP for rises in the pet's needs, once per frame.</summary>
public sealed class PropertyChangeXPManager(
    IRemoteConfigService remoteConfig, IPropertiesService properties, IExperienceService experience, SignalBus signals, Lifetime life)
    : IInitializable, ILateTickable, IDisposable
{
    private readonly List<PropertyXpAccumulator> _trackers = [];
    private int _stops;

    public void StartTracking() => _stops = Math.Max(0, _stops - 1);

    /// <summary>Pauses granting. XP keeps accumulating and is granted once every call has been matched by StartTracking.</summary>
    public void StopTracking() => _stops++;

    public void Initialize()
    {
        foreach (var (type, impact) in remoteConfig.GetValue("expiriencePropertyImpact").WithoutDefault.ParseEach<PropertyModificationData>())
        {
            if (properties.PropertiesSet.Get(type) is { } property)
                _trackers.Add(new PropertyXpAccumulator(property, impact, life));
        }
        signals.Subscribe<AppQuitSignal>(Grant);
    }

    public void LateTick()
    {
        if (_stops == 0)
            Grant();
    }

    /// <summary>Grants what a pause has deferred if the player leaves home before it ends, such as from the bath to a mini game.</summary>
    public void Dispose() => Grant();

    private void Grant()
    {
        var xp = 0f;
        foreach (var tracker in _trackers)
            xp += tracker.ReleaseXP();
        if (xp > 0)
            experience.AddExperience(xp);
    }
}
