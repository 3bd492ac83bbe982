using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

/// <summary>Something else is worth the player's while now.</summary>
public readonly record struct TargetGameActivityChanged(GameActivityType Activity);

/// <summary>
/// Knows the one thing that the player might do next, if anything. It asks again and again, for much of
/// it is changed by time alone: a pet gets hungry and a plant ripe without anybody telling.
/// </summary>
public sealed class TargetGameActivityMonitor(Container container, IRemoteConfigService remoteConfig, SignalBus signals, Clock clock, Log log) : IInitializable, ITickable
{
    private const float Interval = 0.5f;

    private readonly List<IGameActivityAvailabilityChecker> _needs = [];
    private readonly List<IGameActivityAvailabilityChecker> _pastimes = [];

    /// <summary>What only lights something up.</summary>
    private readonly List<IGameActivityAvailabilityChecker> _others = [];
    private readonly HashSet<IGameActivityAvailabilityChecker> _failed = [];
    private IGameActivityAvailabilityChecker[] _available = [];
    private double _nextLook;

    public GameActivityType TargetActivityType => _available.FirstOrDefault()?.ActivityType ?? GameActivityType.None;

    public void Initialize() => signals.Subscribe<GameBootstrappedSignal>(() =>
    {
        _needs.AddRange(
        [
            container.Create<TutorialAvailabilityChecker>(true),
            container.Create<SatietyAvailabilityChecker>(),
            container.Create<HygieneAvailabilityChecker>(),
        ]);
        // where the pet's rest is for sale, it comes before all other care, and once more when there is nothing else to do
        var isRestForSale = remoteConfig.GetValue("isPlayWallEnabled").BoolValue;
        _needs.Insert(isRestForSale ? 1 : _needs.Count, container.Create<EnergyAvailabilityChecker>());
        // nobody learns anything new while the pet starves
        _needs.Add(container.Create<TutorialAvailabilityChecker>(false));
        _pastimes.AddRange(
        [
            container.Create<CustomizationAvailabilityChecker>(),
            container.Create<GardenAvailabilityChecker>(),
            container.Create<LootBoxAvailabilityChecker>(),
            container.Create<MiniGamesAvailabilityChecker>(),
        ]);
        if (isRestForSale)
            _pastimes.Add(container.Create<EnergyAvailabilityPaywallChecker>());
    });

    public void Tick()
    {
        if (clock.Time < _nextLook)
            return;
        _nextLook = clock.Time + Interval;
        var before = TargetActivityType;
        _available = [.. _needs.Concat(_pastimes).Concat(_others).Where(IsAvailable)];
        if (TargetActivityType != before)
            signals.Fire(new TargetGameActivityChanged(TargetActivityType));
    }

    /// <summary>From now on this class of checkers is asked, too.</summary>
    public void Watch(Type checker)
    {
        if (!_needs.Concat(_pastimes).Concat(_others).Any(known => known.GetType() == checker))
            _others.Add((IGameActivityAvailabilityChecker)container.Create(checker));
    }

    /// <summary>Whether it said yes. This is asked in every frame.</summary>
    public bool IsAvailable(Type checker)
    {
        foreach (var available in _available)
        {
            if (available.GetType() == checker)
                return true;
        }
        return false;
    }

    /// <summary>The player goes there. If it is no need, all the rest has its turn before it comes again.</summary>
    public void Follow(GameActivityType activity)
    {
        if (_pastimes.Find(checker => checker.ActivityType == activity) is not { } followed)
            return;
        _pastimes.Remove(followed);
        _pastimes.Add(followed);
    }

    /// <summary>Who fails says nothing; the others still know what to do.</summary>
    private bool IsAvailable(IGameActivityAvailabilityChecker checker)
    {
        try
        {
            return checker.Check();
        }
        catch (Exception exception)
        {
            if (_failed.Add(checker))
                log.Error($"Nobody knows whether it is time for {checker.ActivityType}", exception);
            return false;
        }
    }
}

public static class TargetGameActivityMonitorInstaller
{
    public static void Install(Container container) => container.Single<TargetGameActivityMonitor>();
}
