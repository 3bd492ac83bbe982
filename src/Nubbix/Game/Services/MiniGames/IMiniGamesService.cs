namespace Nubbix.Game.Services.MiniGames;

/// <summary>Provides the unlocked mini games, their best scores and their reward multipliers.</summary>
public interface IMiniGamesService
{
    /// <summary>The games that can be played now, in display order.</summary>
    IReadOnlyList<MiniGameType> ActiveGames { get; }

    /// <summary>Factor by which the rewards of the promoted (recommended) game are multiplied.</summary>
    int Multiplier { get; }

    /// <summary>Maximum XP for one round.</summary>
    int XpCapForSession { get; }

    void Bootstrap();

    /// <summary>True if the game needs a higher player level. lockLevel is that level, or -1 if it needs none.</summary>
    bool IsGameLocked(MiniGameType type, out int lockLevel);

    /// <summary>Records a score and returns the best so far. Pass 0 to only read it.</summary>
    int GetBestScore(MiniGameType gameName, int value);

    /// <summary>The game to promote; null while there is none to play.</summary>
    MiniGameConfig? GetPriorGameConfig();

    int GetMultiplierForGame(MiniGameType type);
}
