using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>The field's size in cells, the seconds per step, and the number of steps that a respawn undoes.</summary>
public sealed record SnakeParams(GridPosition FieldDimensions, float IterationTime, int RespawnGoBackCount)
{
    /// <summary>Whether the values are in range. A field below the minimum size has no room for the first two gift boxes.</summary>
    public bool IsPlayable => FieldDimensions is { X: >= 3 and <= 30, Y: >= 5 and <= 30 } && IterationTime is >= 0.1f and <= 5;
}

/// <summary>Holds the snake game's parameters.</summary>
public sealed class SnakeManager(IRemoteConfigService remoteConfig)
{
    public SnakeParams SnakeParams { get; } = remoteConfig.GetValue("snakeParams").Parse<SnakeParams>(numbers => numbers.IsPlayable)!;
}
