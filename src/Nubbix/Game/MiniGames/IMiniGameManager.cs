namespace Nubbix.Game.MiniGames;

/// <summary>
/// Controls the phases of one mini game round: start, pause and resume, game over and respawn, then restart or quit. Every call returns at once, and a call that
/// doesn't fit the current phase does nothing.
/// </summary>
public interface IMiniGameManager
{
    /// <summary>True while nothing may move and input is ignored, including after a game over.</summary>
    bool IsPaused { get; }

    /// <summary>True from a game over until the respawn has finished.</summary>
    bool IsOver { get; }

    /// <summary>True from the player's choice to continue a lost round until it runs again.</summary>
    bool IsRespawning { get; }

    /// <summary>
    /// True if the round runs or is about to, with no modal or result screen over it. Also true during the pause for a lost connection, so that the player can leave.
    /// </summary>
    bool CanBeInterrupted { get; }

    /// <summary>Raised when all game over handlers have finished.</summary>
    event Action? GameOverEvent;

    void StartGame();

    /// <summary>Pauses the round. Each reason object holds its own pause until Resume is called with that object; null is a valid reason.</summary>
    void Pause(object? reason = null);
    void Resume(object? reason = null);

    /// <summary>Ends the round as lost. During a pause this takes effect on resume.</summary>
    void GameOver();

    void Respawn();
    void Restart();
    void Quit();
}
