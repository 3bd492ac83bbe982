namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>The player's own seconds: slow motion doesn't stretch them, but they rest with the play.</summary>
public sealed class PlayTime(IMiniGameManager game, Clock clock, Waits waits)
{
    public Task Delay(double seconds) => waits.Until(() => !game.IsPaused && (seconds -= clock.Delta) <= 0);
}
