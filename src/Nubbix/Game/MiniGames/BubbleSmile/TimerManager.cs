using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>
/// The round's countdown timer. It stops while the round is paused. In the player's first round it waits for the first points, because until then the tutorial hand
/// explains the game.
/// </summary>
public sealed class TimerManager(Clock clock, Ticks ticks, IMiniGamesEventsProvider phases, IMiniGamesService games, IMiniGameProgressManager progress)
    : IInitializable, IStartGameHandler, IPauseHandler, IResumeHandler, IRespawnHandler
{
    private const int InitialTime = 30;

    public Timer Timer { get; } = new(clock, InitialTime);

    private bool IsExplaining => progress.GetScore() == 0 && games.GetBestScore(MiniGameType.BubbleSmile, 0) == 0;

    public void Initialize()
    {
        ticks.Add(Timer);
        phases.AddHandler(this);
        if (IsExplaining)
            progress.OnScoreChange.AddListener(_ => Timer.Start());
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
        if (!IsExplaining)
            Timer.Start();
        return Task.CompletedTask;
    }
}
