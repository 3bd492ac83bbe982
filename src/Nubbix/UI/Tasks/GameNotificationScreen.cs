using System.Numerics;
using Nubbix.Game.Services.GameTasks;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.Tasks;

/// <summary>A toast about the tasks, usually about one that was completed. A tap opens the tasks screen.</summary>
public sealed class GameNotificationScreen(GameTask? task) : Toast
{
    public const string ICON_ID = "iconSprite", TITLE_TEXT = "titleTextString", DESCRIPTION_ID = "descriptionTextString", GAME_TASK_ID = "gameTask";

    private readonly Image _fill = new() { Color = Color.Hex("DFF3D2"), Radius = 38, Kind = ImageKind.Filled, Fill = FillKind.Right, FillAmount = 0 };
    private readonly RectNode _check = new("Check", new CanvasGroup { Alpha = 0 }, new Surface { Color = Look.Energy, Radius = 32 }, Icon.Template("check", Color.White, 42))
        { SizeDelta = new Vector2(64), AnchoredPosition = new Vector2(232, 2), Scale = Vector3.Zero };

    [Inject] private readonly IGameTasksService _tasks = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;

    /// <summary>The description is the amount of experience; if it is empty, its icon is hidden. A task's own picture replaces iconSprite.</summary>
    public static Action<Container> GetContextDecorator(string iconSprite, string titleText, string descriptionTextString, GameTask? gameTask = null) => scope =>
    {
        scope.Value(iconSprite, ICON_ID);
        scope.Value(titleText, TITLE_TEXT);
        scope.Value(descriptionTextString, DESCRIPTION_ID);
        if (gameTask is not null)
            scope.Value(gameTask, GAME_TASK_ID);
    };

    /// <summary>Builds the toast, to the right of the side panel and below the header, which can have two lines.</summary>
    public static RectNode Template(Container scope)
    {
        var task = scope.TryResolve<GameTask>(GAME_TASK_ID);
        var (toast, experience) = (new GameNotificationScreen(task), new ExperienceTag(40, Look.Level) { Text = scope.Resolve<string>(DESCRIPTION_ID) });
        var picture = task is not null ? scope.Resolve<GameTaskPreviews>().Of(task, 96)
            : new RectNode("Icon", new Image { Picture = scope.Resolve<string>(ICON_ID), KeepsAspect = true }).Sized(96, 96);
        return toast.Build(new Vector2(564, 116), new Vector2(54, -276),
            new RectNode("Fill", toast._fill).Stretch(bottom: 6), picture.In(-220, 2),
            new RectNode("Text", new Label { Text = scope.Resolve<string>(TITLE_TEXT), Size = 32, Color = Look.Ink, Align = Align.Left, Wraps = true, Fits = true })
                .Sized(250, 80).In(-32, 2),
            experience.Template().In(122, 2), toast._check);
    }

    protected override void OnStart()
    {
        _tasks.TrackTaskEvent("notification_shown", task);
        base.OnStart();
    }

    protected override void AppendAnimations(Sequence sequence, Tweens tweens) =>
        sequence.Append(tweens.Fill(_fill, 1, 1)).Append(tweens.ScaleTo(_check, 1, 0.2f).Ease(Ease.OutBack)).Join(tweens.Fade(_check.Get<CanvasGroup>()!, 1, 0.2f));

    protected override void HandlePress()
    {
        if (IsLeaving)
            return;
        _tasks.TrackTaskEvent("notification_pressed", task);
        // over a reward or level-up screen the tap only dismisses the toast: "Go" in the tasks would close that screen before the player has taken everything
        if (_screens.Front is not (TasksScreen or PresenterScreen or LevelUpScreen))
            _screens.Push<TasksScreen>();
        base.HandlePress();
    }
}
