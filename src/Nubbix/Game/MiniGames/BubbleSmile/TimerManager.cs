namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>The round's countdown timer. It stops while the round is paused.</summary>
public sealed class TimerManager(Clock clock, Ticks ticks, IMiniGamesEventsProvider phases)
    : IInitializable, IStartGameHandler, IPauseHandler, IResumeHandler, IRespawnHandler
{
    private const int InitialTime = 30;

    public Timer Timer { get; } = new(clock, InitialTime);

    public void Initialize()
    {
        ticks.Add(Timer);
        phases.AddHandler(this);
    }

    /// <summary>Adds seconds. The new remaining time also becomes the timer's full duration.</summary>
    public void UpdateTime(int seconds) => Timer.SetupTime(Timer.TimeLeft + seconds);

    public Task StartGame() => Run();
    public Task Resume() => Run();

    public Task Pause()
    {
        Timer.Stop();
        return Task.CompletedTask;
    }

    public Task Respawn()
    {
        Timer.SetupTime(InitialTime);
        return Run();
    }

    private Task Run()
    {
        Timer.Start();
        return Task.CompletedTask;
    }
}
