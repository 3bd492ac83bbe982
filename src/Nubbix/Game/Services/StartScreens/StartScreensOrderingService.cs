using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.AppSession;
using Nubbix.UI.OfflineExperience;
using Nubbix.UI.Rewards;

namespace Nubbix.Game.Services.StartScreens;

public interface IStartScreensOrderingService
{
    void Bootstrap();
}

/// <summary>Fired when the home scene is ready, at startup and on every return to it.</summary>
public readonly record struct MainGameStateAppliedSignal;

/// <summary>Shows the start screens in order, once per session: queued rewards, daily reward, offline XP. A player still in the first lessons doesn't get them.</summary>
public sealed class StartScreensOrderingService(
    ITutorialService tutorial, IAppSessionService sessions, PresenterScreenPresenter rewards, DailyRewardPresenter dailyReward, OfflineXPPresenter offlineXP, SignalBus signals,
    [Inject(StartScreensOrderingService.SkipsFirstVisitId)] bool skipsFirstVisit = false)
    : IStartScreensOrderingService
{
    /// <summary>Injection id of a debug flag that skips the start screens in the first session, as an unfinished tutorial does.</summary>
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
