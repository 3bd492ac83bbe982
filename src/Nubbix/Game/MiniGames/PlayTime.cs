namespace Nubbix.Game.MiniGames;

/// <summary>Delays in real seconds: unaffected by slow motion, but stopped while the round is paused.</summary>
public sealed class PlayTime(IMiniGameManager game, Clock clock, Waits waits)
{
    public Task Delay(double seconds) => waits.Until(() => !game.IsPaused && (seconds -= clock.Delta) <= 0);
}
