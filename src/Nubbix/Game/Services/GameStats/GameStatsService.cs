using Nubbix.Game.Contexts;
using Nubbix.Game.Services.Experience;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.Services.GameStats;

public interface IGameStatsService
{
    /// <summary>How often the player went from one kind of care to another in this run.</summary>
    int CurrentSessionContextChangeCount { get; }

    /// <summary>The care that he entered last.</summary>
    ContextType CurrentContextPropertyType { get; }

    void Bootstrap();
    void IncrementContextChangeCount();
    void SetActiveContext(ContextType contextPropertyType);
    T? GetTracker<T>() where T : class, IGameStatsTracker;
}

/// <summary>Counts what the player does with one part of the game.</summary>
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

    // they read what was saved, which isn't there yet when this service is made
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
