namespace Nubbix.Game.Services.Bootstrap;

/// <summary>Fired when all game services are ready.</summary>
public readonly record struct GameBootstrappedSignal;
