namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>The time that the player has left. It stands still with the play.</summary>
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

    /// <summary>More time, which is all there is from now on.</summary>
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
