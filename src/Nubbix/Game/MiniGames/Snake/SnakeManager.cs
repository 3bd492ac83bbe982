using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>The field's size in cells, the seconds per step, and the number of steps that a respawn undoes.</summary>
public sealed record SnakeParams(GridPosition FieldDimensions, float IterationTime, int RespawnGoBackCount)
{
    /// <summary>Whether the values are in range. A field below the minimum size has no room for the first two gift boxes.</summary>
    public bool IsPlayable => FieldDimensions is { X: >= 3 and <= 30, Y: >= 5 and <= 30 } && IterationTime is >= 0.1f and <= 5;
}

/// <summary>Holds the snake game's parameters, and ends a stage after a set number of friends.</summary>
public sealed class SnakeManager(
    IRemoteConfigService remoteConfig, IMiniGameProgressManager progress, IMiniGameModalProcessor results, Waits waits, TimeScale pace) : IInitializable
{
    private const double ResultDelay = 0.4;

    private readonly int _stageScoreCount = Math.Max(1, (int)remoteConfig.GetValue("snakeStageScoreCount").LongValue);

    public SnakeParams SnakeParams { get; } = remoteConfig.GetValue("snakeParams").Parse<SnakeParams>(numbers => numbers.IsPlayable)!;

    public void Initialize() => progress.OnScoreChange.AddListener(score =>
    {
        if (score % _stageScoreCount == 0)
            waits.Forget(EndStage);
    });

    private async Task EndStage()
    {
        await waits.Delay(ResultDelay, pace);
        results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
    }
}
