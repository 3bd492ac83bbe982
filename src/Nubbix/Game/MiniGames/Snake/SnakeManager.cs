using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>How large the quilt is, how many seconds a step takes, and how many steps back a lost play goes on.</summary>
public sealed record SnakeParams(GridPosition FieldDimensions, float IterationTime, int RespawnGoBackCount)
{
    /// <summary>A smaller quilt has no room for the first boxes.</summary>
    public bool IsPlayable => FieldDimensions is { X: >= 3 and <= 30, Y: >= 5 and <= 30 } && IterationTime is >= 0.1f and <= 5;
}

/// <summary>The numbers of the game, and its stages: each ends after so many friends.</summary>
public sealed class SnakeManager(
    IRemoteConfigService remoteConfig, IMiniGameProgressManager progress, IMiniGameModalProcessor results, Waits waits, TimeScale pace) : IInitializable
{
    private const double Breath = 0.4;

    private readonly int _stageScoreCount = Math.Max(1, (int)remoteConfig.GetValue("snakeStageScoreCount").LongValue);

    public SnakeParams SnakeParams { get; } = remoteConfig.GetValue("snakeParams").Parse<SnakeParams>(numbers => numbers.IsPlayable)!;

    public void Initialize() => progress.OnScoreChange.AddListener(score =>
    {
        if (score % _stageScoreCount == 0)
            waits.Forget(EndStage);
    });

    private async Task EndStage()
    {
        await waits.Delay(Breath, pace);
        results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
    }
}
