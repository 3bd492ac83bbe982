using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.AppState;

namespace Nubbix.Game.MiniGames;

/// <summary>
/// Keeps the best score and the last stage's rewards, and applies the accumulated property changes, when the player leaves a round without its result: by closing
/// the window, or through the tasks screen, which a toast can open.
/// </summary>
public sealed class UnfinishedPlay(
    MiniGameType type, IMiniGameProgressManager progress, MiniGameImpactAccumulator impact, IMiniGamesService games, ILevelsRewardsService rewards,
    IGifts gifts, SignalBus signals, IMiniGamesEventsProvider phases, Container container) : IInitializable, IQuitHandler, IRestartHandler, ILateDisposable
{
    private bool _isFinished;

    public void Initialize()
    {
        phases.AddHandler(this);
        signals.Subscribe<AppQuitSignal>(Keep);
    }

    public Task Quit() => Finish();
    public Task Restart() => Finish();

    /// <summary>Leaves the score and the property changes to the round's result or to the next scene.</summary>
    public Task Finish()
    {
        _isFinished = true;
        return Task.CompletedTask;
    }

    public void LateDispose()
    {
        if (_isFinished)
            return;
        Keep();
        if (rewards.HasRewards)
            container.Root.Resolve<Waits>().Forget(gifts.GiveWhenFree());
    }

    private void Keep()
    {
        _isFinished = true;
        games.GetBestScore(type, progress.GetScore());
        rewards.EnqueueHeldRewards();
        impact.CollectTotalImpact();
        _ = Command.Create<ApplyPropertiesModifications>(container.Root, impact.TotalImpact).Execute();
    }
}
