using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames;

/// <summary>
/// Ends a stage each time the score reaches the next multiple of a number of points, which is read from the remote config key <c>countKey</c>. The result appears
/// <c>resultDelay</c> seconds later, so that the player sees the score first.
/// </summary>
public sealed class ScoreStages(
    string countKey, double resultDelay, IRemoteConfigService remoteConfig, IMiniGameManager game, IMiniGameProgressManager progress, IMiniGameModalProcessor results,
    PlayTime time, Waits waits) : IInitializable
{
    private bool _isFinished;

    public int ScoreCount { get; } = (int)remoteConfig.GetValue(countKey).LongValue;
    public int Stage { get; private set; } = 1;

    public void Initialize() => progress.OnScoreChange.AddListener(score =>
    {
        if (!_isFinished && score >= ScoreCount * Stage)
            waits.Forget(Finish);
    });

    private async Task Finish()
    {
        _isFinished = true;
        await time.Delay(resultDelay);
        results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
        await waits.Until(() => !game.IsPaused);
        Stage++;
        _isFinished = false;
    }
}
