using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>Begins the play when the player can see it, ends it with the time, and rests after every so many points.</summary>
public sealed class GameDirector(
    TimerManager timer, IMiniGameManager game, IMiniGameProgressManager progress, IMiniGameModalProcessor results,
    IRemoteConfigService remoteConfig, [Inject(NavigatorId.RootLoader)] QueueNavigator loaders, Waits waits, TimeScale pace) : IInitializable
{
    /// <summary>So that the player sees what he has reached.</summary>
    private const float Breath = 0.5f;

    private readonly int _stageScoreCount = (int)remoteConfig.GetValue("bubbleSmileStageScoreCount").LongValue;
    private int _stage = 1;

    public void Initialize()
    {
        timer.Timer.OnTimeIsUp.AddListener(game.GameOver);
        progress.OnScoreChange.AddListener(HandleScoreChange);
        waits.Forget(Begin);
    }

    private async Task Begin()
    {
        await waits.Until(() => loaders.Current is null);
        game.StartGame();
    }

    private void HandleScoreChange(int score)
    {
        if (score < _stageScoreCount * _stage)
            return;
        _stage++;
        waits.Forget(FinishStage);
    }

    private async Task FinishStage()
    {
        await waits.Delay(Breath, pace);
        results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
    }
}
