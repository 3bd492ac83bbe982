using System.Numerics;
using Nubbix.Game.Services.Presents;
using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Presents;

/// <summary>
/// A present that slides in from the right edge, previews its content and leaves when its timer runs out. It appears only while
/// the player is idle at home. It has priority over hints and activity bubbles, but not over the pet's needs and lessons: it slides out while one of those is shown.
/// </summary>
public sealed class SidePresent : DataBindingView
{
    private const float ShownX = -70, HiddenX = 110;

    private readonly CanvasGroup _present = new(), _previewGroup = new() { Alpha = 0 };
    private readonly Image _preview = new() { KeepsAspect = true };
    private readonly Label _text = new() { Size = 28, Color = Color.White, Outline = Look.Mood.Shade(2), Fits = true };
    private readonly RoundGauge _fill = new(118, Look.Mood) { HasAlarm = false };
    private readonly RectNode _drawer;
    private bool _isOffered;

    [Inject] private readonly IPresentService _presents = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly Attention _attention = null!;
    [Inject] private readonly QuietMoment _quiet = null!;
    [Inject] private readonly Content _content = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Log _log = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;
    [Inject(NavigatorId.RootModals)] private readonly QueueNavigator _modals = null!;

    private SidePresent() => _drawer = new RectNode("Side present", new Button(), new ButtonSound(),
        new RectNode("Panel", Look.Sheet(66)).Sized(220, 132).In(44, 0), _fill.Template().In(0, 2),
        new RectNode("Present", _present, new RectNode("Picture", new Image { Picture = "pictures/days/present", KeepsAspect = true }).Sized(98, 98)).In(-2, 8),
        new RectNode("Preview", _previewGroup, new RectNode("Picture", _preview).Sized(84, 84)).In(0, 4),
        VideoTag.Template(_text).Sized(84, 44).In(-4, -64)).Sized(132, 150);

    public static RectNode Template()
    {
        var view = new SidePresent();
        (view._drawer.Anchor, view._drawer.AnchoredPosition, view._drawer.IsActive) = (new Vector2(1, 0.5f), new Vector2(HiddenX, 66), false);
        return new RectNode("Presents", view, view._drawer).Stretch();
    }

    protected override void OnStart()
    {
        BindData(CanAppear, canAppear => _presents.CanAppear = canAppear);
        BindData(() => _isOffered && _attention.IsTurnOf(this, PromptPriority.Present), Slide);
        _signals.Subscribe<PresentAssignedSignal>(Show, Lifetime);
        _drawer.Get<Button>()!.Clicked += () => Waits.Forget(_presents.ClaimPresent);
        // the player may have left home and returned while the present was on offer
        if (_presents.DisappearTimer is { IsRunning: true })
            Show();
    }

    /// <summary>Counts the present's time only while the player can take it.</summary>
    protected override void OnUpdate()
    {
        if (_drawer.IsActive && _screens.Front is VivarokScreen && _modals.Current is null)
            _presents.DisappearTimer?.Tick();
    }

    protected override void OnDestroy()
    {
        _presents.CanAppear = false;
        _attention.Rest(this);
    }

    private bool CanAppear() => _quiet.IsFreeFor(PromptPriority.Present) && _screens.Front is VivarokScreen && _tutorial.IsGameFlowTutorialCompleted();

    private void Show()
    {
        if (_presents is not { LevelRewards.Rewards: var rewards, DisappearTimer: { } timer })
            return;
        _attention.Call(this, PromptPriority.Present);
        _log.Message("A side present is shown");
        _text.Text = $"{rewards.Count}";
        if (rewards[0].View(Container) is { } view)
            _preview.Sprite = _content.Load<Sprite>(view.Picture);
        else
            _log.Error("Unknown reward");
        (_isOffered, _present.Alpha, _previewGroup.Alpha) = (true, 1, 0);
        // cross-fade from the wrapped present to a picture of its first reward, and back
        _tweens.Sequence(this).Insert(1.5f, _tweens.Fade(_present, 0, 1)).Insert(2, _tweens.Fade(_previewGroup, 1, 1))
            .Insert(5.5f, _tweens.Fade(_previewGroup, 0, 1)).Insert(6, _tweens.Fade(_present, 1, 1));
        Waits.Forget(Follow(timer));
    }

    /// <summary>Updates the countdown ring until the timer runs out or the present is taken.</summary>
    private async Task Follow(Timer timer)
    {
        var stay = new Lifetime(Lifetime);
        var isOver = false;
        timer.OnProgress.AddListener(_fill.Show, stay);
        timer.OnTimeIsUp.AddListener(() => isOver = true, stay);
        timer.OnStop.AddListener(() => isOver = true, stay);
        await Waits.Until(() => isOver);
        stay.Dispose();
        _attention.Rest(this);
        _tweens.Kill(this);
        _isOffered = false;
    }

    private void Slide(bool isShown)
    {
        _tweens.Kill(_drawer);
        _drawer.IsActive = true;
        _ = _tweens.MoveTo(_drawer, _drawer.AnchoredPosition with { X = isShown ? ShownX : HiddenX }, isShown ? 0.75f : 0.5f).Ease(Ease.OutBack).OnDone(() => _drawer.IsActive = isShown);
    }
}
