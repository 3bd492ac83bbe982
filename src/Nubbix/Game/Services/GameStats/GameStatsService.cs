namespace Nubbix.Game.Services.GameStats;

public interface IGameStatsService
{
    /// <summary>How often the player went from one kind of care to another in this run.</summary>
    int CurrentSessionContextChangeCount { get; }

    void Bootstrap();
    void IncrementContextChangeCount();
}

public readonly record struct GameContextChange(int ChangesCount);

public sealed class GameStatsService(SignalBus signals) : IGameStatsService
{
    public int CurrentSessionContextChangeCount { get; private set; }

    public void Bootstrap() { }

    public void IncrementContextChangeCount() => signals.Fire(new GameContextChange(++CurrentSessionContextChangeCount));
}

public static class GameStatsServiceInstaller
{
    public static void Install(Container container) => container.Single<GameStatsService>();
}
