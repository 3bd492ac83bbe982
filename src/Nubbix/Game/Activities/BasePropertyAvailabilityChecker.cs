using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

/// <summary>A part of a need's range, from 0 to 1. Both ends belong to it.</summary>
public readonly record struct PropertyMinMax(float Min, float Max, PropertyType Type);

/// <summary>Care for the pet is due while its needs lie in the ranges that are tuned for it.</summary>
public abstract class BasePropertyAvailabilityChecker(GameActivityType activity, string activationConfig, IRemoteConfigService remoteConfig, IPropertiesService properties) : IGameActivityAvailabilityChecker
{
    private readonly List<PropertyMinMax> _activationSettings = remoteConfig.GetValue(activationConfig).ParseList<PropertyMinMax>();

    public GameActivityType ActivityType => activity;

    public bool Check() => _activationSettings.TrueForAll(range => properties.PropertiesSet.Get(range.Type)!.Progress is var level && level >= range.Min && level <= range.Max);
}

public sealed class SatietyAvailabilityChecker(IRemoteConfigService remoteConfig, IPropertiesService properties)
    : BasePropertyAvailabilityChecker(GameActivityType.Satiety, "eatingBubbleActivation", remoteConfig, properties);

public sealed class HygieneAvailabilityChecker(IRemoteConfigService remoteConfig, IPropertiesService properties)
    : BasePropertyAvailabilityChecker(GameActivityType.Hygiene, "hygieneBubbleActivation", remoteConfig, properties);

public sealed class EnergyAvailabilityChecker(IRemoteConfigService remoteConfig, IPropertiesService properties)
    : BasePropertyAvailabilityChecker(GameActivityType.Energy, "sleepingBubbleActivation", remoteConfig, properties);

public sealed class EnergyAvailabilityPaywallChecker(IRemoteConfigService remoteConfig, IPropertiesService properties)
    : BasePropertyAvailabilityChecker(GameActivityType.Energy, "sleepingBubbleActivationPaywall", remoteConfig, properties);
