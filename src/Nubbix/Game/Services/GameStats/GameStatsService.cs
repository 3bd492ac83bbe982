namespace Nubbix.Game.Services.GameStats;

public interface IGameStatsService
{
    /// <summary>How often the player went from one kind of care to another in this run.</summary>
    int CurrentSessionContextChangeCount { get; }

    void Bootstrap();
    void IncrementContextChangeCount();
    T? GetTracker<T>() where T : class, IGameStatsTracker;
}

/// <summary>Counts what the player does with one part of the game.</summary>
public interface IGameStatsTracker
{
    void StartTracking();
}

public readonly record struct GameContextChange(int ChangesCount);

public sealed class GameStatsService(SignalBus signals, Container container) : IGameStatsService
{
    private IGameStatsTracker[]? _trackers;

    public int CurrentSessionContextChangeCount { get; private set; }

    // they read what was saved, which isn't there yet when this service is made
    private IGameStatsTracker[] Trackers => _trackers ??= [container.Create<MinigamesStatsTracker>()];

    public void Bootstrap()
    {
        foreach (var tracker in Trackers)
            tracker.StartTracking();
    }

    public void IncrementContextChangeCount() => signals.Fire(new GameContextChange(++CurrentSessionContextChangeCount));
    public T? GetTracker<T>() where T : class, IGameStatsTracker => Trackers.OfType<T>().FirstOrDefault();
}

public static class GameStatsServiceInstaller
{
    public static void Install(Container container) => container.Single<GameStatsService>();
}
