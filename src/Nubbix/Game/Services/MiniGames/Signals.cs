namespace Nubbix.Game.Services.MiniGames;

/// <summary>Fired when a reward unlocks a mini game.</summary>
public readonly record struct MiniGameApplySignal(MiniGameType? MiniGameType);

/// <summary>Fired before a mini game loads.</summary>
public readonly record struct MiniGameStartedEvent(MiniGameType GameType);

/// <summary>Fired when a round or one of its stages ends. The score is the total of the round's stages so far.</summary>
public readonly record struct MiniGameCompletedEvent(MiniGameType GameType, int TotalScore);
