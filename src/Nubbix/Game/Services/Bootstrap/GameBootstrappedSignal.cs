namespace Nubbix.Game.Services.Bootstrap;

/// <summary>Every service of the game is ready.</summary>
public readonly record struct GameBootstrappedSignal;
