using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Bootstrap;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.PropertyFillReward;

public interface IPropertyFillRewardService
{
    /// <summary>True if some needs have been filled, but not yet all that the reward requires.</summary>
    bool IsUnderWay { get; }

    void Bootstrap();
}

/// <summary>Fired when a need is filled but the reward still requires others. Progress is the mean level of all required needs, 0 to 1.</summary>
public sealed record PropertyFilledSignal(PropertyType Type, float Progress, int NeedsLeft);

/// <summary>Rewards the player, at most once in 24 hours, for filling all of the pet's needs in one session.</summary>
public sealed class PropertyFillRewardService(
    IRemoteConfigService remoteConfig, IPropertiesService properties, ISavingService saving, ITutorialService tutorial, IGifts gifts, SignalBus signals, Clock clock, Waits waits, Log log)
    : IPropertyFillRewardService
{
    private const float Full = 0.9f;

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    private readonly HashSet<PropertyType> _currentFullProperties = [];
    private IReadOnlyList<AbstractProperty> _watched = [];
    private LevelRewardsConfig? _rewards;

    /// <summary>Time of the last reward, in Unix milliseconds.</summary>
    private ISaveContainer<long> _lastTime = null!;

    public bool IsUnderWay => _currentFullProperties.Count > 0;

    private bool IsOnCooldown => clock.UtcNow.ToUnixTimeMilliseconds() - _lastTime.Item is >= 0 and var since && since < Day.TotalMilliseconds;

    public void Bootstrap()
    {
        _lastTime = saving.GetPackage("PROPERTY_FILL_REWARD/LAST_TIME", 0L);
        // the first reward has no cooldown
        if (_lastTime.Item == 0)
            _lastTime.Item = (clock.UtcNow - Day).ToUnixTimeMilliseconds();
        _rewards = remoteConfig.GetValue("propertyFillRewardsConfig").Parse<LevelRewardsConfig>();
        // without a configured reward the feature is off
        if (_rewards is not { Rewards.Count: > 0 })
            return;
        _watched = [.. remoteConfig.GetValue("notificationPropertyTypes").ParseList<PropertyType>().Distinct().Select(type => properties.PropertiesSet.Get(type)).OfType<AbstractProperty>()];
        foreach (var property in _watched)
        {
            property.Level.AddOnChangeListener((level, before) =>
            {
                if (level > Full && level > before)
                    Check(property.Type);
            });
        }
    }

    private void Check(PropertyType type)
    {
        if (!tutorial.IsGameFlowTutorialCompleted() || _currentFullProperties.Contains(type) || IsOnCooldown)
            return;
        _currentFullProperties.Add(type);
        if (_currentFullProperties.Count < _watched.Count)
        {
            signals.Fire(new PropertyFilledSignal(type, _watched.Average(property => property.Level.Value), _watched.Count - _currentFullProperties.Count));
            return;
        }
        _currentFullProperties.Clear();
        saving.SaveTogether(() =>
        {
            _lastTime.Item = clock.UtcNow.ToUnixTimeMilliseconds();
            waits.Forget(gifts.GiveWhenFree([.. _rewards!.Rewards.Select(EggOf)]));
        });
    }

    private LootBoxLevelReward EggOf(LevelRewardConfig config)
    {
        var egg = new LootBoxLevelReward();
        egg.Fill(config, log);
        return egg;
    }
}

public static class PropertyFillRewardServicesInstaller
{
    public static void Install(Container container)
    {
        container.Single<PropertyFillRewardService>();
        container.AddStart<IPropertyFillRewardService>(service => service.Bootstrap());
    }
}
