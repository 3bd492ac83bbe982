namespace Nubbix.Game.Services.MiniGames;

/// <summary>Which games there are for the player, and what they are worth.</summary>
public interface IMiniGamesService
{
    /// <summary>The games that can be played now, in the order in which they are listed.</summary>
    IReadOnlyList<MiniGameType> ActiveGames { get; }

    /// <summary>So many times more does the promoted game give.</summary>
    int Multiplier { get; }

    /// <summary>The most experience for one play.</summary>
    int XpCapForSession { get; }

    void Bootstrap();

    /// <summary>The lock level is -1 for a game that needs none.</summary>
    bool IsGameLocked(MiniGameType type, out int lockLevel);

    /// <summary>The best score so far, this one included; with 0 it is only read.</summary>
    int GetBestScore(MiniGameType gameName, int value);

    /// <summary>The game to promote; null while there is none to play.</summary>
    MiniGameConfig? GetPriorGameConfig();

    int GetMultiplierForGame(MiniGameType type);
}
