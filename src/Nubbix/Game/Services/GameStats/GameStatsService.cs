using Nubbix.Game.Contexts;
using Nubbix.Game.Services.Experience;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.Services.GameStats;

public interface IGameStatsService
{
    /// <summary>How often the player has switched between care activities in this session.</summary>
    int CurrentSessionContextChangeCount { get; }

    /// <summary>The care activity that the player opened last.</summary>
    ContextType CurrentContextPropertyType { get; }

    void Bootstrap();
    void IncrementContextChangeCount();
    void SetActiveContext(ContextType contextPropertyType);
    T? GetTracker<T>() where T : class, IGameStatsTracker;
}

/// <summary>Collects usage statistics for one feature.</summary>
public interface IGameStatsTracker
{
    void StartTracking();
}

public readonly record struct GameContextChange(int ChangesCount);

public sealed class GameStatsService(SignalBus signals, IAnalyticsService analytics, Container container) : IGameStatsService
{
    private IGameStatsTracker[]? _trackers;

    public int CurrentSessionContextChangeCount { get; private set; }
    public ContextType CurrentContextPropertyType { get; private set; }

    // created lazily: the trackers read the save, which isn't loaded yet when this service is constructed
    private IGameStatsTracker[] Trackers => _trackers ??= [container.Create<CustomizationGameStatsTracker>(), container.Create<MinigamesStatsTracker>()];

    public void Bootstrap()
    {
        foreach (var tracker in Trackers)
            tracker.StartTracking();
        signals.Subscribe<LevelUpSignal>(up =>
        {
            analytics.TrackEvent("level", "up", new() { ["player_lvl"] = up.Level });
            analytics.SetUserProperty("level", up.Level);
        });
    }

    public void SetActiveContext(ContextType contextPropertyType) => CurrentContextPropertyType = contextPropertyType;
    public void IncrementContextChangeCount() => signals.Fire(new GameContextChange(++CurrentSessionContextChangeCount));
    public T? GetTracker<T>() where T : class, IGameStatsTracker => Trackers.OfType<T>().FirstOrDefault();
}

public static class GameStatsServiceInstaller
{
    public static void Install(Container container) => container.Single<GameStatsService>();
}
