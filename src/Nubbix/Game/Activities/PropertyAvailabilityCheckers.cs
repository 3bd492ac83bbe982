using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

/// <summary>A part of a need's range, from 0 to 1. Both ends belong to it.</summary>
public readonly record struct PropertyMinMax(float Min, float Max, PropertyType Type);

/// <summary>Care for the pet is due while its needs lie in certain ranges.</summary>
public abstract class BasePropertyAvailabilityChecker(IRemoteConfigService remoteConfig, IPropertiesService properties, string activationConfig) : IGameActivityAvailabilityChecker
{
    private readonly List<PropertyMinMax> _activationSettings = remoteConfig.GetValue(activationConfig).ParseList<PropertyMinMax>();

    public abstract GameActivityType ActivityType { get; }

    public bool Check() => _activationSettings.TrueForAll(range => properties.PropertiesSet.Get(range.Type)!.Progress is var level && level >= range.Min && level <= range.Max);
}

public sealed class SatietyAvailabilityChecker(IRemoteConfigService remoteConfig, IPropertiesService properties)
    : BasePropertyAvailabilityChecker(remoteConfig, properties, "eatingBubbleActivation")
{
    public override GameActivityType ActivityType => GameActivityType.Satiety;
}

public sealed class HygieneAvailabilityChecker(IRemoteConfigService remoteConfig, IPropertiesService properties)
    : BasePropertyAvailabilityChecker(remoteConfig, properties, "hygieneBubbleActivation")
{
    public override GameActivityType ActivityType => GameActivityType.Hygiene;
}

public sealed class EnergyAvailabilityChecker(IRemoteConfigService remoteConfig, IPropertiesService properties)
    : BasePropertyAvailabilityChecker(remoteConfig, properties, "sleepingBubbleActivation")
{
    public override GameActivityType ActivityType => GameActivityType.Energy;
}
