namespace Nubbix.Game.MiniGames;

/// <summary>
/// Leads one play through its phases: start, pause and resume, game over and respawn, then restart or quit. Every call
/// returns at once, and one that doesn't fit the phase does nothing.
/// </summary>
public interface IMiniGameManager
{
    /// <summary>Nothing may move and no input counts.</summary>
    bool IsPaused { get; }

    /// <summary>The play is lost, and the player hasn't gone on yet.</summary>
    bool IsOver { get; }

    /// <summary>The player has chosen to go on with a lost play, which isn't running again yet.</summary>
    bool IsRespawning { get; }

    /// <summary>The play runs or is about to, with no pause, modal or result over it.</summary>
    bool CanBeInterrupted { get; }

    /// <summary>Everybody has finished with the lost play: time to ask the player.</summary>
    event Action? GameOverEvent;

    void StartGame();

    /// <summary>The play rests until every reason is gone; without one it is the game's own.</summary>
    void Pause(object? reason = null);
    void Resume(object? reason = null);

    /// <summary>A play that rests is lost when it goes on.</summary>
    void GameOver();

    void Respawn();
    void Restart();
    void Quit();
}
