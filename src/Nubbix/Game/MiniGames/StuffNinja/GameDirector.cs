using Nubbix.Game.MiniGames.StuffNinja.Stages;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.MiniGames.StuffNinja;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Starts throwing when the player is ready, ends a stage after a set number of points, and ends the round when no hit points are left.</summary>
public sealed class GameDirector(
    IMiniGameManager game, IMiniGamesEventsProvider phases, HitPointsManager hitPoints, StagesManager stages, Intro intro, IMiniGameProgressManager progress,
    IRemoteConfigService remoteConfig, IMiniGameModalProcessor results, PlayTime time, Waits waits)
    : IInitializable, IRespawnHandler
{
    /// <summary>Seconds before the stage's result screen, so that the last slice is visible.</summary>
    private const double ResultDelay = 0.5;

    private readonly int _stageScoreCount = (int)remoteConfig.GetValue("stuffNinjaStageScoreCount").LongValue;
    private bool _isStageFinished;

    public int Stage { get; private set; } = 1;

    public void Initialize()
    {
        phases.AddHandler(this);
        hitPoints.OnHitPointsChange.AddListener(HandleHitPointsChange);
        progress.OnScoreChange.AddListener(HandleScoreChange);
        waits.Forget(Open);
    }

    public async Task Respawn()
    {
        hitPoints.AddHitPoints(HitPointsManager.MaxHitPoints);
        await intro.Present();
        stages.Resume();
    }

    private async Task Open()
    {
        await intro.Present();
        game.StartGame();
        await stages.Run();
    }

    private void HandleHitPointsChange(int left)
    {
        if (left > 0)
            return;
        stages.Pause();
        game.GameOver();
    }

    private void HandleScoreChange(int score)
    {
        if (!_isStageFinished && score >= _stageScoreCount * Stage)
            waits.Forget(FinishStage);
    }

    private async Task FinishStage()
    {
        _isStageFinished = true;
        await time.Delay(ResultDelay);
        results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
        await waits.Until(() => !game.IsPaused);
        Stage++;
        _isStageFinished = false;
    }
}
