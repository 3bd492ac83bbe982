using Nubbix.Game.MiniGames.BubbleSmile.Board;
using Nubbix.Game.MiniGames.BubbleSmile.States;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>Starts the round when the loading screen is gone and ends it when the time is up. Shows the result after each stage (a set number of points).</summary>
public sealed class GameDirector(
    TimerManager timer, Level level, IMiniGameManager game, IMiniGameProgressManager progress, IMiniGameModalProcessor results,
    IRemoteConfigService remoteConfig, [Inject(NavigatorId.RootLoader)] QueueNavigator loaders, Waits waits, TimeScale pace) : IInitializable
{
    /// <summary>Seconds from reaching a stage's target score to the result screen, so that the player sees the score.</summary>
    private const float ResultDelay = 0.5f;

    private readonly int _stageScoreCount = (int)remoteConfig.GetValue("bubbleSmileStageScoreCount").LongValue;
    private int _stage = 1;

    public void Initialize()
    {
        timer.Timer.OnTimeIsUp.AddListener(() => waits.Forget(HandleTimeIsUp));
        progress.OnScoreChange.AddListener(HandleScoreChange);
        waits.Forget(Begin);
    }

    private async Task Begin()
    {
        await waits.Until(() => loaders.Current is null);
        game.StartGame();
    }

    /// <summary>Waits for a move in progress before ending the round, because that move may still add time.</summary>
    private async Task HandleTimeIsUp()
    {
        await waits.Until(() => level.CurrentState is LevelIdleState or LevelFillState);
        if (timer.Timer.TimeLeft == 0)
            game.GameOver();
        else if (!game.IsPaused)
            timer.Timer.Start();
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
        await waits.Delay(ResultDelay, pace);
        results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
    }
}
