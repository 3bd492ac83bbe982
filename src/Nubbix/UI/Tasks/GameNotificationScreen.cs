using System.Numerics;
using Nubbix.Game.Services.GameTasks;

namespace Nubbix.UI.Tasks;

/// <summary>Says for a moment that a task is done. A tap on it leads to the reward.</summary>
public sealed class GameNotificationScreen(GameTask task) : QueueScreen
{
    private const float Dip = 18, Stay = 3;

    private static readonly Vector2 Size = new(600, 124), Hidden = new(0, 214);

    private readonly CanvasGroup _group = new() { Alpha = 0 };
    private readonly Image _fill = new() { Color = Color.Hex("DFF3D2"), Radius = 38, Kind = ImageKind.Filled, Fill = FillKind.Right, FillAmount = 0 };
    private readonly RectNode _check = new("Check", new Surface { Color = Look.Energy, Radius = 32 }, Icon.Template("check", Color.White, 42))
        { SizeDelta = new Vector2(64), AnchoredPosition = new Vector2(246, 2), Scale = Vector3.Zero };
    private RectNode _panel = null!;
    private bool _isLeaving;

    [Inject] private readonly IGameTasksService _tasks = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public static RectNode Template(Container scope)
    {
        var task = scope.Resolve<GameTask>();
        var (picture, star) = (scope.Resolve<GameTaskPreviews>().Of(task, 96), Thing.Template("level", 40));
        (picture.AnchoredPosition, star.AnchoredPosition) = (new Vector2(-238, 2), new Vector2(130, 2));
        var toast = new GameNotificationScreen(task);
        toast._panel = new RectNode("Panel", new Button(), toast._group, new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 38, HasShine = false },
            new RectNode("Fill", toast._fill).Stretch(bottom: 6), picture,
            new RectNode("Text", new Label { Text = scope.Resolve<GameTasksDescriptionsSetConfig>().GetFormattedDescriptionText(task), Size = 32, Color = Look.Ink, Align = Align.Left, Wraps = true, Fits = true })
                { SizeDelta = new Vector2(280, 80), AnchoredPosition = new Vector2(-34, 2) }, star,
            new RectNode("Experience", new Label { Text = $"{scope.Resolve<IGameTasksService>().TaskXP}", Size = 30, Color = Look.Level, Align = Align.Left }) { SizeDelta = new Vector2(56, 40), AnchoredPosition = new Vector2(184, 3) },
            toast._check) { Anchor = new Vector2(0.5f, 1), SizeDelta = Size, AnchoredPosition = Hidden };
        return new RectNode("Toast", toast, toast._panel).Stretch();
    }

    protected override void OnStart()
    {
        _panel.Get<Button>()!.Clicked += HandlePress;
        _tasks.TrackTaskEvent("notification_shown", task);
        Waits.Forget(Show);
    }

    private async Task Show()
    {
        _ = _tweens.Fade(_group, 1, 0.3f);
        await Waits.Await(_tweens.Sequence(this).Append(_tweens.MoveTo(_panel, -Hidden - new Vector2(0, Dip), 0.5f)).Append(_tweens.MoveTo(_panel, -Hidden, 0.3f))
            .Append(_tweens.To(_fill, 0, 1, 1, part => _fill.FillAmount = part)).Append(_tweens.ScaleTo(_check, 1, 0.2f).Ease(Ease.OutBack)).Wait(Stay).Ended);
        await Leave();
    }

    /// <summary>Once, however often it is tapped.</summary>
    private async Task Leave()
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        _tweens.Kill(this);
        _tweens.Kill(_group);
        _ = _tweens.Fade(_group, 0, 0.5f);
        await Waits.Await(_tweens.MoveTo(_panel, Hidden, 0.5f).Ended);
        await Navigator.CreateCloseRequest(this);
    }

    private void HandlePress()
    {
        if (_isLeaving)
            return;
        _tasks.TrackTaskEvent("notification_pressed", task);
        if (_screens.Front is not TasksScreen)
            _screens.Push<TasksScreen>();
        Waits.Forget(Leave);
    }
}
