namespace Nubbix.Game.Services.MiniGames;

/// <summary>A game was given to the player.</summary>
public readonly record struct MiniGameApplySignal(MiniGameType? MiniGameType);

/// <summary>A play is about to load.</summary>
public readonly record struct MiniGameStartedEvent(MiniGameType GameType);

/// <summary>A play, or a stage of it, has ended. A later stage's score contains the earlier ones.</summary>
public readonly record struct MiniGameCompletedEvent(MiniGameType GameType, int TotalScore);
