using System.Numerics;
using Nubbix.Game.Services.GameTasks;

namespace Nubbix.UI.Tasks;

/// <summary>The card of one task: description, progress, reward, and a Go or Claim button.</summary>
public sealed class GameTaskView : DataBindingView
{
    public static readonly Vector2 Size = new(680, 168);

    private const float Radius = 44, PictureSize = 136, SlideTime = 0.25f;

    private static readonly Vector2 ButtonPlace = new(244, 2), ButtonSize = new(156, 96);

    private readonly RectNode _rim = new("Rim", new Surface { Color = Look.Energy, Radius = 50, LipHeight = 0, HasShine = false });
    private readonly Image _taken = new() { Color = Color.Hex("DFF3D2"), Radius = Radius, Kind = ImageKind.Filled, Fill = FillKind.Right };
    private readonly RectNode _picture = new("Picture") { SizeDelta = new Vector2(PictureSize), AnchoredPosition = new Vector2(-258, 2) };
    private readonly Label _description = new() { Size = 34, Color = Look.Ink, Align = Align.Left, Wraps = true, Fits = true };
    private readonly CountBar _bar = new(new Vector2(210, 38), Look.Track);
    private readonly ExperienceTag _experience = new(46, Look.Level);
    private readonly RectNode _check = new("Check", new Surface { Color = Look.Energy, Radius = 44 }, Icon.Template("check", Color.White, 56))
        { SizeDelta = new Vector2(88), AnchoredPosition = ButtonPlace };
    private readonly CanvasGroup _group = new();
    private Vector2 _rest;

    [Inject] private readonly IGameTasksService _tasks = null!;
    [Inject] private readonly GameTasksDescriptionsSetConfig _descriptions = null!;
    [Inject] private readonly GameTaskPreviews _previews = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public GameTask? AssignedTask { get; private set; }
    public RectNode PlayButton { get; } = Button("Play", "task/go", Look.Mood);
    public RectNode ClaimButton { get; } = Button("Claim", "task/claim", Look.Energy);

    public RectNode Template(Vector2 place)
    {
        _rest = place;
        ClaimButton.Add(new ComponentScaleAnimation { FromScale = new(1), ToScale = new(1.05f), Duration = 0.8f, Ease = Ease.InOutSine, Loops = int.MaxValue, IsBackAndForth = true });
        return new RectNode("Task", this, _group, _rim.Stretch(-7, -7, -7, -7),
            new RectNode("Panel", Look.Sheet(Radius)).Stretch(),
            new RectNode("Taken", _taken).Stretch(bottom: 6), _picture,
            new RectNode("Description", _description) { SizeDelta = new Vector2(330, 82), AnchoredPosition = new Vector2(-5, 36) },
            _bar.Template().In(-65, -32), _experience.Template().In(74, -32), PlayButton, ClaimButton, _check) { SizeDelta = Size, AnchoredPosition = place };
    }

    /// <summary>Shows a task, or hides the card for null. If animated, the old task slides out and the new one in.</summary>
    public async Task SetTask(GameTask? task, bool animated = false)
    {
        if (animated)
            await Slide(from: 0, to: 1);
        AssignedTask = task;
        Node.IsActive = task is not null;
        if (task is null)
            return;
        ShowPicture(task);
        _description.Text = _descriptions.GetFormattedDescriptionText(task);
        Show(_tasks.IsTaskRewardClaimed(task));
        if (animated)
            await Slide(from: -1, to: 0);
    }

    protected override void OnWake()
    {
        PlayButton.Get<Button>()!.Clicked += () => Waits.Forget(Command.Create<PlayGameTask>(Container, AssignedTask!).Execute());
        ClaimButton.Get<Button>()!.Clicked += () => Waits.Forget(Claim);
        // claiming a task may take the player to the top level, where tasks give no experience and the button must not promise any
        BindData(() => _tasks.TaskXP, amount =>
        {
            _experience.Amount = amount;
            ClaimButton.Get<PButtonLocalization>()!.Key = amount > 0 ? "task/claim" : "task/tick";
        });
        _signals.Subscribe<GameTaskUpdatedSignal>(updated =>
        {
            if (updated.Task == AssignedTask)
                Show(isClaimed: false);
            // the player may have got the food meanwhile, which changes its picture
            if (AssignedTask is IFoodTask)
                ShowPicture(AssignedTask);
        }, Lifetime);
    }

    private static RectNode Button(string name, string key, Color color)
    {
        var button = TextButton.Template(name, key, color);
        (button.SizeDelta, button.AnchoredPosition) = (ButtonSize, ButtonPlace);
        return button;
    }

    private void ShowPicture(GameTask task)
    {
        foreach (var old in _picture.Children.ToArray())
            old.Destroy();
        _picture.Add(_previews.Of(task, PictureSize));
    }

    private void Show(bool isClaimed)
    {
        var task = AssignedTask!;
        (_bar.Text, _bar.Part, _bar.Color) = (task.ProgressText, task.Progress, task.IsCompleted ? Look.Energy : Look.Mood);
        PlayButton.IsActive = !task.IsCompleted;
        ClaimButton.IsActive = _rim.IsActive = task.IsCompleted && !isClaimed;
        _check.IsActive = isClaimed;
        _taken.FillAmount = isClaimed ? 1 : 0;
    }

    private async Task Claim()
    {
        var task = AssignedTask!;
        if (await _tasks.TryClaimTaskReward(task) && task == AssignedTask)
            await Celebrate();
    }

    /// <summary>Plays the claim animation: a green fill sweeps over the card, then the check mark pops up.</summary>
    private async Task Celebrate()
    {
        Show(isClaimed: true);
        _check.IsActive = false;
        _ = _tweens.ScaleTo(Node, 1.05f, 0.7f).Ease(Ease.OutQuint);
        await Waits.Await(_tweens.To(_taken, 0, 1, 0.7f, part => _taken.FillAmount = part).Ease(Ease.OutQuint).Ended);
        _ = _tweens.ScaleTo(Node, 1, 0.15f);
        _check.IsActive = true;
        _check.Scale = Vector3.Zero;
        await Waits.Await(_tweens.ScaleTo(_check, 1, 0.25f).Ease(Ease.OutBack).Ended);
    }

    /// <summary>Slides the card sideways. Position 0 is at rest; at -1 and 1 the card is shifted by half its width and fully transparent.</summary>
    private Task Slide(float from, float to)
    {
        _tweens.Kill(this);
        return Waits.Await(_tweens.To(this, from, to, SlideTime, way =>
        {
            _group.Alpha = 1 - Math.Abs(way);
            Rect.AnchoredPosition = _rest + new Vector2(way * Size.X / 2, 0);
        }).Ease(Ease.InOutSine).Ended);
    }
}
