using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

/// <summary>Fired when the suggested activity changes.</summary>
public readonly record struct TargetGameActivityChanged(GameActivityType Activity);

/// <summary>A signal that lists the status monitors that reported in this frame. Don't keep the set: it is cleared once the handlers have run.</summary>
public readonly record struct GameActivitiesStatusesChanged(IReadOnlySet<IGameActivityStatusMonitor> ActivationMonitors);

/// <summary>Picks the one activity to suggest next, if any. It runs its checkers at the end of each frame in which a status monitor has reported.</summary>
public sealed class TargetGameActivityMonitor(Container container, IRemoteConfigService remoteConfig, SignalBus signals, Lifetime life, Log log) : IInitializable, ILateTickable
{
    /// <summary>In order of priority: the first that reports "available" gives the suggested activity.</summary>
    private readonly List<IGameActivityAvailabilityChecker> _suggesting = [];

    /// <summary>Checkers that only drive UI highlights (GameActivityHighlighter); their activities are never suggested.</summary>
    private readonly List<IGameActivityAvailabilityChecker> _highlightOnly = [];
    private readonly HashSet<IGameActivityAvailabilityChecker> _failed = [];
    private readonly HashSet<IGameActivityStatusMonitor> _activatedMonitors = [];
    private readonly List<IGameActivityAvailabilityChecker> _available = [];

    public GameActivityType TargetActivityType { get; private set; }

    private IEnumerable<IGameActivityAvailabilityChecker> Checkers => _suggesting.Concat(_highlightOnly);

    public void Initialize() => signals.Subscribe<GameBootstrappedSignal>(() =>
    {
        CreateCheckers();
        StartMonitors();
        RunCheckers();
        UpdateTarget();
    });

    public void LateTick()
    {
        if (_activatedMonitors.Count == 0)
            return;
        // run the checkers first: each GameActivityHighlighter reads the results when it receives the signal
        RunCheckers();
        signals.Fire(new GameActivitiesStatusesChanged(_activatedMonitors));
        _activatedMonitors.Clear();
        UpdateTarget();
    }

    /// <summary>Adds a highlight-only checker of this type, unless one of this type exists already.</summary>
    public void Watch(Type type)
    {
        if (Checkers.Any(known => known.GetType() == type))
            return;
        var checker = (IGameActivityAvailabilityChecker)container.Create(type);
        _highlightOnly.Add(checker);
        if (IsAvailable(checker))
            _available.Add(checker);
    }

    /// <summary>Returns the cached result of the checker of this type. Called every frame.</summary>
    public bool IsAvailable(Type checker)
    {
        foreach (var available in _available)
        {
            if (available.GetType() == checker)
                return true;
        }
        return false;
    }

    private void CreateCheckers()
    {
        _suggesting.AddRange(
        [
            container.Create<TutorialAvailabilityChecker>(),
            container.Create<SatietyAvailabilityChecker>(),
            container.Create<HygieneAvailabilityChecker>(),
            container.Create<CustomizationAvailabilityChecker>(),
            container.Create<GardenAvailabilityChecker>(),
            container.Create<LootBoxAvailabilityChecker>(),
            container.Create<MiniGamesAvailabilityChecker>(),
        ]);
        // if the subscription is offered when the pet is too tired to play (the "play wall"), sleep comes before the other needs, and again after everything else
        var isRestForSale = remoteConfig.GetValue("isPlayWallEnabled").BoolValue;
        _suggesting.Insert(isRestForSale ? 1 : _suggesting.Count, container.Create<EnergyAvailabilityChecker>());
        if (isRestForSale)
            _suggesting.Add(container.Create<EnergyAvailabilityPaywallChecker>());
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

    private void RunCheckers()
    {
        _available.Clear();
        _available.AddRange(Checkers.Where(IsAvailable));
    }

    private void UpdateTarget()
    {
        var target = _available.Find(checker => !_highlightOnly.Contains(checker))?.ActivityType ?? GameActivityType.None;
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
