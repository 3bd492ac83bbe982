namespace Nubbix.Game.Services.Bootstrap;

/// Every service of the game is ready.
public readonly record struct GameBootstrappedSignal;
