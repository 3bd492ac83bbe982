using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Tabs;

/// <summary>
/// An unused alternative to TabBarByMiniGamesTutorialManager: all tabs unlock together after the main tutorial, and a hand points at tabs until the rewards of the
/// tutorial tasks are claimed.
/// </summary>
public abstract class TabBarLateTutorialManager(HelpingHand hand, TabBar tabBar, ITutorialService tutorial, IGameTasksService tasks, SignalBus signals, Waits waits) : IInitializable
{
    protected const string TasksTab = "Tasks";

    private const float LockTime = 0.15f, UnlockDelay = 7.5f;

    /// <summary>The tabs that have a lesson, in the order of their lessons.</summary>
    protected virtual IEnumerable<(string TabId, TutorialStep Step)> Lessons => [("Customization", TutorialStep.CustomizationScreen), ("Games", TutorialStep.MiniGameOpening)];

    /// <summary>The tab to point at, unless the player is on a tab whose lesson is unfinished.</summary>
    protected abstract string? TargetTabId { get; }

    protected IEnumerable<string> OpenTabIds => Lessons.Where(lesson => !tutorial.IsStepCompleted(lesson.Step)).Select(lesson => lesson.TabId);

    public void Initialize() => waits.Forget(SetUp);

    private async Task SetUp()
    {
        if (!tutorial.IsGameFlowTutorialCompleted())
        {
            SetLocked(true);
            await waits.Until(tutorial.IsGameFlowTutorialCompleted);
            await waits.Delay(UnlockDelay);
            SetLocked(false);
        }
        signals.Subscribe<GameTaskRewardClaimedSignal>(CheckCompletion, waits.Owner);
        hand.Tap(() => OpenTabIds.Contains(tabBar.ActiveTabId) ? null : tabBar.Tabs.FirstOrDefault(tab => tab.Id == TargetTabId && !tab.IsActive)?.Rect.MiddleOnScreen);
    }

    private void SetLocked(bool isLocked)
    {
        foreach (var tab in tabBar.Tabs.Where(tab => tab.Id != "Vivarok"))
            tab.SetLocked(isLocked, isAnimated: !isLocked, LockTime);
    }

    private void CheckCompletion()
    {
        if (!tasks.AreTutorialTasksClaimed)
            return;
        tutorial.SetStepCompleted(TutorialStep.RewardsOpening);
        hand.Leave();
    }
}

/// <summary>Points at the wardrobe, the games and the tasks in turn.</summary>
public sealed class TabBarByTabsTutorialManager(HelpingHand hand, TabBar tabBar, ITutorialService tutorial, IGameTasksService tasks, SignalBus signals, Waits waits)
    : TabBarLateTutorialManager(hand, tabBar, tutorial, tasks, signals, waits)
{
    protected override IEnumerable<(string TabId, TutorialStep Step)> Lessons => base.Lessons.Append((TasksTab, TutorialStep.RewardsOpening));
    protected override string? TargetTabId => OpenTabIds.FirstOrDefault();
}

/// <summary>Always points at the tasks, whose cards lead to the other tabs.</summary>
public sealed class TabBarByTasksTutorialManager(HelpingHand hand, TabBar tabBar, ITutorialService tutorial, IGameTasksService tasks, SignalBus signals, Waits waits)
    : TabBarLateTutorialManager(hand, tabBar, tutorial, tasks, signals, waits)
{
    protected override string TargetTabId => TasksTab;
}
