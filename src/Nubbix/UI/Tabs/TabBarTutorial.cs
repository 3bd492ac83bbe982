using System.Numerics;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Tabs;

public static class TabBarTutorialInstaller
{
    public static void Install(Container container, RectNode screen, TabBar tabBar) =>
        container.AddLesson<TabBarByMiniGamesTutorialManager>(TutorialStep.RewardsOpening, screen, priority: PromptPriority.NextTab, arguments: [tabBar, screen]);
}

/// <summary>Unlocks the tabs for a new player one by one: first only the pet's, then each after the previous tab's lesson.</summary>
public sealed class TabBarByMiniGamesTutorialManager(
    HelpingHand hand, TabBar tabBar, RectNode screen, ITutorialService tutorial, IGameTasksService tasks, IRemoteConfigService remoteConfig, SignalBus signals, Lifetime life,
    [Inject(NavigatorId.RootScreens)] StackNavigator screens)
    : IInitializable, ITickable
{
    private const string VIVAROK_TAB_ID = "Vivarok";
    private const float LockTime = 0.15f;

    /// <summary>Offset of the fingertip from the tab's centre, to keep the tab's picture and badge visible.</summary>
    private static readonly Vector2 FingerOffset = new(-12, 40);

    /// <summary>The care lesson that must be done before the tab tutorial starts.</summary>
    private readonly TutorialStep _targetCareStep = remoteConfig.GetValue("fullVivarokTutorial").BoolValue ? TutorialStep.TimeSkip : TutorialStep.Squishing;

    private readonly List<(string TabId, TutorialStep Step)> _tutorialTabs = [("Games", TutorialStep.MiniGameOpening), ("EggRoom", TutorialStep.EggRoomTutorialTypeEgg)];
    private StackScreen? _front;
    private TabBarTab? _target;
    private bool _isOver;

    private bool IsStarted => tutorial.IsStepCompleted(_targetCareStep);

    public void Initialize()
    {
        if (remoteConfig.GetValue("tutorialEggsBeforeGames").BoolValue)
            _tutorialTabs.Reverse();
        foreach (var tab in tabBar.Tabs.Where(tab => tab.Id != VIVAROK_TAB_ID && !_tutorialTabs.Exists(lesson => lesson.TabId == tab.Id && tutorial.IsStepCompleted(lesson.Step))))
            tab.SetLocked(true, isAnimated: false, LockTime);
        if (!remoteConfig.GetValue("gamesTabTutorial").BoolValue)
            _tutorialTabs.RemoveAll(lesson => lesson.TabId == "Games");
        signals.Subscribe<GameTaskCompletedSignal>(Evaluate, life);
        signals.Subscribe<GameTaskRewardClaimedSignal>(CheckCompletion, life);
        hand.PointsDown = true;
        hand.Tap(() => _target is { IsActive: false } tab && tabBar.Node.IsActiveInTree ? tab.Rect.MiddleOnScreen + FingerOffset : null);
        if (remoteConfig.GetValue("tabsTutorialScreensOverlay").BoolValue)
            // below the tab bar, above the tab's screen
            screen.Add(new Shade(hand, darkest: 0.9f, darkeningTime: 0.1f).Template()).SiblingIndex = tabBar.Node.SiblingIndex;
    }

    /// <summary>Moves on when the player changes the screen, so that no tab unlocks while the previous tab's lesson is still on screen.</summary>
    public void Tick()
    {
        if (!IsStarted || screens.Front == _front)
            return;
        _front = screens.Front;
        Evaluate();
    }

    private void Evaluate()
    {
        if (_isOver || !IsStarted)
            return;
        var openTabIds = _tutorialTabs.Where(lesson => !tutorial.IsStepCompleted(lesson.Step)).Select(lesson => lesson.TabId).ToList();
        if (openTabIds.Count == 0)
        {
            Complete();
            return;
        }
        // if the player has reached a later lesson's tab in another way, don't lead them away from it
        _target = openTabIds.IndexOf(tabBar.ActiveTabId!) > 0 ? null : tabBar.Tabs.First(tab => tab.Id == openTabIds[0]);
        _target?.SetLocked(false, isAnimated: true, LockTime);
    }

    /// <summary>Ends the tutorial early once the rewards of all tutorial tasks are claimed.</summary>
    private void CheckCompletion()
    {
        if (!_isOver && IsStarted && tasks.AreTutorialTasksClaimed)
            Complete();
    }

    private void Complete()
    {
        (_isOver, _target) = (true, null);
        hand.Leave();
        tutorial.SetStepCompleted(TutorialStep.RewardsOpening);
        foreach (var tab in tabBar.Tabs)
            tab.SetLocked(false, isAnimated: true, LockTime);
    }
}
