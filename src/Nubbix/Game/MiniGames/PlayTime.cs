namespace Nubbix.Game.MiniGames;

/// <summary>Delays in real seconds: unaffected by slow motion, but stopped while the round is paused.</summary>
public sealed class PlayTime(IMiniGameManager game, IMiniGamesEventsProvider phases, Clock clock, Waits waits) : IInitializable, IGameOverHandler
{
    public void Initialize() => phases.AddHandler(this);

    public Task Delay(double seconds) => waits.Until(() => !game.IsPaused && (seconds -= clock.Delta) <= 0);

    /// <summary>Like Delay, but ends early when the round is lost. Points scored after it still count in the result.</summary>
    public Task DelayUntilOver(double seconds) => waits.Until(() => game.IsOver || !game.IsPaused && (seconds -= clock.Delta) <= 0);

    /// <summary>Holds the result back for one frame, in which DelayUntilOver ends.</summary>
    public Task GameOver() => waits.NextFrame();
}
