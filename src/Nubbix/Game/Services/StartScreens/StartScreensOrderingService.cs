using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.AppSession;
using Nubbix.UI.OfflineExperience;
using Nubbix.UI.Rewards;

namespace Nubbix.Game.Services.StartScreens;

public interface IStartScreensOrderingService
{
    void Bootstrap();
}

/// <summary>The pet's home is in place, whether the game has just started or the player came back to it.</summary>
public readonly record struct MainGameStateAppliedSignal;

/// <summary>Shows what waited for the player, once in a visit and one after the other. Nothing is shown before the first lessons are over.</summary>
public sealed class StartScreensOrderingService(
    ITutorialService tutorial, IAppSessionService sessions, PresenterScreenPresenter rewards, DailyRewardPresenter dailyReward, OfflineXPPresenter offlineXP, SignalBus signals,
    [Inject(StartScreensOrderingService.SkipsFirstVisitId)] bool skipsFirstVisit = false)
    : IStartScreensOrderingService
{
    /// <summary>A start after the lessons, for debugging, leaves out the first visit's screens just as the lessons would.</summary>
    public const string SkipsFirstVisitId = "StartScreens/SKIPS_FIRST_VISIT";

    private bool _isPresented;

    public void Bootstrap()
    {
        signals.Subscribe<MainGameStateAppliedSignal>(StartPresenting);
        signals.Subscribe<PresenterClosedSignal>(dailyReward.Present);
        signals.Subscribe<DailyRewardClosedSignal>(offlineXP.Present);
    }

    private void StartPresenting()
    {
        if (_isPresented)
            return;
        _isPresented = true;
        if (tutorial.IsGameFlowTutorialCompleted() && !(skipsFirstVisit && sessions.GetSessionNumber() == 1))
            rewards.Present();
        else
            signals.Fire<OfflineXPClosedSignal>();
    }
}

public static class StartScreensOrderingServiceInstaller
{
    public static void Install(Container container) => container.Single<StartScreensOrderingService>();
}
