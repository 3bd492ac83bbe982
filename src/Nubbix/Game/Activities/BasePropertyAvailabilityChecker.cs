using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

/// <summary>An inclusive range of a need's level, within 0 to 1.</summary>
public readonly record struct PropertyMinMax(float Min, float Max, PropertyType Type);

/// <summary>Reports a care activity as available while all needs are within the ranges configured for it.</summary>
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
