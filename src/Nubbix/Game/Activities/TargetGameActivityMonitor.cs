using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

/// <summary>Something else is worth the player's while now.</summary>
public readonly record struct TargetGameActivityChanged(GameActivityType Activity);

/// <summary>These monitors have reported in this frame. The set is emptied after the signal.</summary>
public readonly record struct GameActivitiesStatusesChanged(IReadOnlySet<IGameActivityStatusMonitor> ActivationMonitors);

/// <summary>Knows the one thing that the player might do next, if anything. It asks its checkers at the end of each frame in which a status monitor has reported.</summary>
public sealed class TargetGameActivityMonitor(Container container, IRemoteConfigService remoteConfig, SignalBus signals, Lifetime life, Log log) : IInitializable, ILateTickable
{
    private readonly List<IGameActivityAvailabilityChecker> _needs = [];
    private readonly List<IGameActivityAvailabilityChecker> _pastimes = [];

    /// <summary>What only lights something up.</summary>
    private readonly List<IGameActivityAvailabilityChecker> _others = [];
    private readonly HashSet<IGameActivityAvailabilityChecker> _failed = [];
    private readonly HashSet<IGameActivityStatusMonitor> _activatedMonitors = [];
    private readonly List<IGameActivityAvailabilityChecker> _available = [];

    public GameActivityType TargetActivityType { get; private set; }

    private IEnumerable<IGameActivityAvailabilityChecker> Checkers => _needs.Concat(_pastimes).Concat(_others);

    public void Initialize() => signals.Subscribe<GameBootstrappedSignal>(() =>
    {
        CreateCheckers();
        StartMonitors();
        AskCheckers();
        UpdateTarget();
    });

    public void LateTick()
    {
        if (_activatedMonitors.Count == 0)
            return;
        // highlighters read the answers when they hear the signal
        AskCheckers();
        signals.Fire(new GameActivitiesStatusesChanged(_activatedMonitors));
        _activatedMonitors.Clear();
        UpdateTarget();
    }

    /// <summary>From now on this class of checkers is asked, too.</summary>
    public void Watch(Type type)
    {
        if (Checkers.Any(known => known.GetType() == type))
            return;
        var checker = (IGameActivityAvailabilityChecker)container.Create(type);
        _others.Add(checker);
        if (IsAvailable(checker))
            _available.Add(checker);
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

    private void CreateCheckers()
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
        // later lessons wait for the pet's needs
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
    }

    private void StartMonitors()
    {
        IGameActivityStatusMonitor[] monitors =
        [
            container.Create<TutorialCompletionMonitor>(),
            container.Create<ScreensNavigationMonitor>(),
            container.Create<PropertiesLevelMonitor>(),
            container.Create<LootBoxesBalanceMonitor>(),
            container.Create<CustomizationUnlockingMonitor>(),
            container.Create<GameTasksMonitor>(),
            container.Create<PollingMonitor>(),
        ];
        foreach (var monitor in monitors)
        {
            monitor.OnActivityStatusChange.AddListener(reporter => _activatedMonitors.Add(reporter), life);
            monitor.StartMonitoring(life);
        }
    }

    private void AskCheckers()
    {
        _available.Clear();
        _available.AddRange(Checkers.Where(IsAvailable));
    }

    private void UpdateTarget()
    {
        var target = _available.Find(checker => !_others.Contains(checker))?.ActivityType ?? GameActivityType.None;
        if (target == TargetActivityType)
            return;
        TargetActivityType = target;
        signals.Fire(new TargetGameActivityChanged(target));
    }

    /// <summary>A checker that throws counts as unavailable, so that the others are still asked.</summary>
    private bool IsAvailable(IGameActivityAvailabilityChecker checker)
    {
        try
        {
            return checker.Check();
        }
        catch (Exception exception)
        {
            if (_failed.Add(checker))
                log.Error($"{checker.GetType().Name} failed", exception);
            return false;
        }
    }
}

public static class TargetGameActivityMonitorInstaller
{
    public static void Install(Container container) => container.Single<TargetGameActivityMonitor>();
}
