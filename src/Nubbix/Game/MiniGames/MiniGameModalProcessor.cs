using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames;

public interface IMiniGameModalProcessor
{
    /// <summary>
    /// Pauses the round and shows its result, either after a stage (<paramref name="isContinue"/>) or as the end of the round. An interstitial is shown before the
    /// screen or, with <paramref name="interOnQuit"/>, when the player quits.
    /// </summary>
    void TryRaiseRewardScreen(bool interOnQuit, bool isContinue);

    /// <summary>Offers to continue a lost round, or shows the result when the respawn limit is reached.</summary>
    void TryRaiseRespawnModals();
}

/// <summary>Shows the continue modal and the result screen when a round stops, and acts on the player's choice.</summary>
public sealed class MiniGameModalProcessor(
    MiniGameType type, [Inject(MiniGameLoadCommand.MultiplierId)] int multiplier, IMiniGameManager game, IMiniGameProgressManager progress, MiniGameRewards rewards,
    IMiniGamesService games, MiniGameConfigsSet configs, IAdsMonetizationService ads, IRemoteConfigService remoteConfig,
    SignalBus signals, Waits waits, Header header, QuietMoment quiet,
    [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.RootModals)] QueueNavigator modals)
    : IMiniGameModalProcessor, IInitializable, ILateDisposable
{
    private readonly int _continueWithRewardLimit = (int)remoteConfig.GetValue("continueWithRewardLimit").LongValue;
    private int _respawnCount;
    private bool _isRaised;
    private MinigameCompleteModal? _modal;

    public void Initialize()
    {
        game.GameOverEvent += TryRaiseRespawnModals;
        quiet.Hold(this);
    }

    public void LateDispose()
    {
        game.GameOverEvent -= TryRaiseRespawnModals;
        quiet.Release(this);
        _ = modals.CreateCloseRequest(_modal);
    }

    public void TryRaiseRespawnModals()
    {
        if (_respawnCount > _continueWithRewardLimit)
        {
            waits.Forget(Raise(interOnQuit: false, isContinue: false));
            return;
        }
        // close the previous continue modal, which is still open if something other than its button triggered the respawn
        _ = modals.CreateCloseRequest(_modal);
        _modal = modals.Enqueue<MinigameCompleteModal>();
        _modal.OnContinue.AddListener(() =>
        {
            _respawnCount++;
            game.Respawn();
        });
        _modal.OnClose.AddListener(() => waits.Forget(Raise(interOnQuit: false, isContinue: false)));
    }

    public void TryRaiseRewardScreen(bool interOnQuit, bool isContinue) => waits.Forget(async () =>
    {
        // after a game over, wait for the player to choose whether to continue; a stage's result (isContinue) also waits until the respawn has finished
        while (game.IsOver && (isContinue || !game.IsRespawning))
            await waits.NextFrame();
        await Raise(interOnQuit, isContinue);
    });

    private async Task Raise(bool interOnQuit, bool isContinue)
    {
        if (_isRaised)
            return;
        _isRaised = true;
        game.Pause();
        if (!interOnQuit)
            await ads.TryShowInterstitial(InterstitialPlacements.MINI_GAME_END);

        // only now, so that a pending level-up opens over the result and not below it
        quiet.Release(this);
        var score = progress.GetScore();
        signals.Fire(new MiniGameCompletedEvent(type, score));
        if (score == 0 || !configs.TryGetConfigById(type, out var config))
        {
            await Close(interOnQuit);
            return;
        }
        var experience = progress.GetExp();
        var result = new MiniGameResult(config, score, games.GetBestScore(type, score), experience, multiplier, rewards.Choose(score, experience), isContinue);
        var screen = screens.Push<MiniGameRewardScreen>(scope => scope.Value(result));
        screen.OnClose.AddListener(() => waits.Forget(Close(interOnQuit)));
        screen.OnRestart.AddListener(() => waits.Forget(Restart));
        screen.OnContinue.AddListener(() =>
        {
            _isRaised = false;
            quiet.Hold(this);
            game.Resume();
        });
    }

    private async Task Close(bool interOnQuit)
    {
        await WaitForRewardScreens();
        if (interOnQuit)
            await ads.TryShowInterstitial(InterstitialPlacements.MINI_GAME_END);
        game.Quit();
    }

    private async Task Restart()
    {
        await WaitForRewardScreens();
        game.Restart();
    }

    /// <summary>Waits until the reward screens and a pending level-up have been closed.</summary>
    private Task WaitForRewardScreens() => waits.Until(() => screens.Current is null or MiniGameRewardScreen && !header.ExperienceBar.IsLevelUpPending);
}
