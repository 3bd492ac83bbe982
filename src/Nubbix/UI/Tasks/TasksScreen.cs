/*
 * Lays out the tasks screen and keeps its cards, reset timer and level rewards up to date. Build
 * places the views held in the fields, OnWake fills them from the services, and signals for new
 * tasks and level-ups start ChangeTasks and ChangeRewards. These two run unawaited and wait for
 * the right moment before they animate. The array of cards is shared with the pet, which words its
 * bubble by them, and with the tutorial guide when there is one.
 */
using System.Numerics;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.Monetization;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.Tasks;

/// <summary>Shows today's tasks, their rewards and the progress to the next level.</summary>
public sealed class TasksScreen : FadingStackScreen, IHeaderSetupProvider
{
    /// <summary>Delays in seconds: before new tasks replace the claimed ones, and between one card's animation and the next.</summary>
    private const float ReplaceDelay = 1.1f, PauseBetweenCards = 0.1f;

    /// <summary>
    /// Fixes the number of cards. Tasks beyond it aren't shown, and Build must have room for the
    /// cards.
    /// </summary>
    private const int MostTasks = 3;

    private readonly LevelProgressBar _progressBar = new();
    private readonly LevelRewardsPreview _rewardsPreview = new();
    private readonly TimerDisplayer _resetTimer = new() { TimerFormat = TimerDisplayerFormat.WithHours };
    private readonly GameTaskView[] _cards = [.. Enumerable.Range(0, MostTasks).Select(_ => new GameTaskView())];

    [Inject] private readonly IGameTasksService _tasks = null!;
    [Inject] private readonly IExperienceService _experience = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly SignalBus _signals = null!;

    public HeaderSetup HeaderSetup { get; } = new(headerEnabled: true, experienceBarEnabled: false, lootBoxPanelEnabled: false,
        rightButtonEnabled: true, propertiesPanelEnabled: false, LootBoxPanelPosition.Center);

    public static RectNode Template(Container scope)
    {
        var node = new TasksScreen().Build();
        // Adds the guide just when a tutorial task is among the tasks at the time the screen is
        // built. It gets the screen's own cards, so it works with the views that the player sees.
        if (scope.Resolve<IGameTasksService>().Tasks.Any(task => task is ITutorialGameTask))
            scope.AddGuide<GameTasksListTutorialManager>(node, idleSeconds: 0.5f, arguments: [node.Get<TasksScreen>()!._cards]);
        return node;
    }

    protected override Task BeforeAppearing() => _ads.TryShowInterstitial(InterstitialPlacements.TASKS_SCREEN_SHOWN);

    protected override void OnWake()
    {
        _resetTimer.SetTimer(_tasks.ResettingTimer);
        // Goes by cards, not tasks: with two tasks, the third card is given null.
        for (var i = 0; i < _cards.Length; i++)
            Waits.Forget(_cards[i].SetTask(_tasks.Tasks.ElementAtOrDefault(i)));
        // Asks for the level after the player's, as the bar leads up to that one; without an
        // argument the preview would take the current level.
        Waits.Forget(_rewardsPreview.DisplayLevelRewards(_experience.Level + 1));
        _signals.Subscribe<NewGameTasksAssignedSignal>(assigned => Waits.Forget(ChangeTasks(assigned.Tasks)), Lifetime);
    }

    /// <summary>Subscribes after the level bar, so that the next rewards wait for its animation of the new level.</summary>
    protected override void OnStart() => _signals.Subscribe<LevelUpSignal>(up => Waits.Forget(ChangeRewards(up.Level + 1)), Lifetime);

    /// <summary>
    /// Puts the very objects from the fields into the node tree, so that later changes made through
    /// the fields appear on the screen.
    /// </summary>
    private RectNode Build()
    {
        var (caption, clock) = (Caption.Template("task/new", new Label { Size = 30, Color = Look.Ink, Align = Align.Right }), Icon.Template("clock", Look.Ink, 40));
        (caption.SizeDelta, caption.AnchoredPosition, clock.AnchoredPosition) = (new Vector2(260, 44), new Vector2(-76, -581), new Vector2(-176, -582));
        var time = new RectNode("Time", _resetTimer, new Label { Size = 30, Color = Look.Ink, Align = Align.Left }) { SizeDelta = new Vector2(180, 44), AnchoredPosition = new Vector2(152, -581) };
        var level = new RectNode("Level", Look.Sheet(46),
            _progressBar.Template(), _rewardsPreview.Template(new Vector2(250, 14)))
            { SizeDelta = new Vector2(680, 112), AnchoredPosition = new Vector2(0, 292) };
        // Cards are 184 units apart, so the three centres lie at 132, -52 and -236, above the
        // daily task at -438.
        return new RectNode("Tasks", [this, new CanvasGroup(), Rays.Template(spot: 420, hasCircle: false, mist: 0.3f), TasksPet.Template(_cards), level,
            .. _cards.Select((card, index) => card.Template(new Vector2(0, 132 - 184 * index))), new DailyGameTaskView().Template(new Vector2(0, -438)), clock, caption, time]).Stretch();
    }

    /// <summary>
    /// Holds the change back until the screen is active, so that the player sees it. The cards then
    /// start about 1.2, 1.3 and 1.4 seconds later. SetTask isn't awaited, so one card's animation
    /// can overlap the next.
    /// </summary>
    private async Task ChangeTasks(IReadOnlyList<GameTask> tasks)
    {
        await Waits.Until(() => Node.IsActiveInTree);
        await Waits.Delay(ReplaceDelay);
        for (var i = 0; i < _cards.Length; i++)
        {
            await Waits.Delay(PauseBetweenCards);
            Waits.Forget(_cards[i].SetTask(tasks.ElementAtOrDefault(i), animated: true));
        }
    }

    /// <summary>
    /// Takes the level whose rewards are to be shown, which is one above the level just reached:
    /// reaching 5 shows those of 6. The bar finishes first, so that the two animations don't
    /// compete.
    /// </summary>
    private async Task ChangeRewards(int level)
    {
        await Waits.Await(_progressBar.GetActionsAwaiter());
        await _rewardsPreview.DisplayLevelRewards(level, animated: true);
    }
}
