using System.Numerics;

namespace Nubbix.UI;

public enum TransitionType
{
    /// <summary>Fades in when opened and out when closed. Deactivated without a fade while covered.</summary>
    InAppearingOutDisappear,

    /// <summary>Fades in whenever it becomes the active screen, and out whenever it stops being that.</summary>
    InOutOnActivity,
}

/// <summary>A screen became the active one of its stack.</summary>
public readonly record struct NewScreenActivatedSignal(FadingStackScreen Screen);

/// <summary>A full screen that fades in and out, while what is before its background slides. Needs a CanvasGroup on the same node.</summary>
public abstract class FadingStackScreen : StackScreen
{
    private const float FadeDuration = 0.3f;
    private const float VerticalOffset = -50;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly SignalBus _signalBus = null!;

    private CanvasGroup? _canvasGroup;
    private Vector2 _restPosition;
    private RectNode? _ground;
    private bool _isDisappeared;
    private bool _isActive;

    public TransitionType Transition { get; init; }
    public BlurredBackground? BlurredBackground { get; init; }

    /// <summary>Stays visible under the screen that covers it.</summary>
    public bool LeaveEnabledAfterHide { get; init; }

    public override void OnAppear(Action? onComplete) => Waits.Forget(Appear(onComplete));
    public override void OnDisappear(Action? onComplete) => Waits.Forget(Disappear(onComplete));
    public override void OnBecameActive() => Waits.Forget(BecomeActive());
    public override void OnBecameInactive() => Waits.Forget(BecomeInactive());

    /// <summary>
    /// Runs before the screen fades in, for example to show an advert or to load a scene. The screen is hidden meanwhile, and may be closed: check IsOpen after each
    /// await.
    /// </summary>
    protected virtual Task BeforeAppearing() => Task.CompletedTask;

    /// <summary>Runs before the closed screen fades out. It may start while BeforeAppearing is still running.</summary>
    protected virtual Task BeforeDisappearing() => Task.CompletedTask;

    /// <summary>Reactivates a covered screen, so that it shows through while the screen above it fades out.</summary>
    public static void Reveal(StackScreen? below)
    {
        if (below is FadingStackScreen { Transition: TransitionType.InAppearingOutDisappear })
            below.Uncover();
    }

    protected async Task Show()
    {
        Node.IsActive = true;
        _canvasGroup!.IsInteractable = true;
        await Task.WhenAll(Blend(1, 0), BlurredBackground?.Show(FadeDuration) ?? Task.CompletedTask);
    }

    protected async Task Hide()
    {
        _canvasGroup!.IsInteractable = false;
        await Task.WhenAll(Blend(0, VerticalOffset), BlurredBackground?.Hide(FadeDuration) ?? Task.CompletedTask);
    }

    private async Task Appear(Action? onComplete)
    {
        SetUp();
        try
        {
            await BeforeAppearing();
        }
        finally
        {
            // the screen may have been closed meanwhile
            if (IsOpen)
                await FadeIn(onComplete);
        }
    }

    private async Task FadeIn(Action? onComplete)
    {
        if (BlurredBackground is not null)
            await BlurredBackground.Hide(0);
        if (Transition == TransitionType.InAppearingOutDisappear)
            await Show();
        onComplete?.Invoke();
    }

    /// <summary>Completes even if a step fails, because the navigator removes the screen only then.</summary>
    private async Task Disappear(Action? onComplete)
    {
        // a listener of the navigator may have closed the screen before it began to appear
        if (_canvasGroup is null)
            SetUp();
        try
        {
            await BeforeDisappearing();
        }
        finally
        {
            Reveal(Navigator.Current);
            _isDisappeared = true;
            await Hide();
            onComplete?.Invoke();
        }
    }

    private async Task BecomeActive()
    {
        _isActive = true;
        Node.IsActive = true;
        _signalBus.Fire(new NewScreenActivatedSignal(this));
        if (Transition == TransitionType.InOutOnActivity)
            await Show();
        // the screen may have been covered again while it was fading in
        if (_isActive)
            base.OnBecameActive();
    }

    private async Task BecomeInactive()
    {
        _isActive = false;
        if (!_isDisappeared && Transition == TransitionType.InOutOnActivity)
            await Hide();
        // the screen may have become active again while it was fading out
        if (_isActive)
            return;
        if (!LeaveEnabledAfterHide || Transition == TransitionType.InOutOnActivity)
            Node.IsActive = false;
        base.OnBecameInactive();
    }

    /// <summary>Resets to the start of the transition: transparent and slightly lowered. Runs again when a pooled screen is reused.</summary>
    private void SetUp()
    {
        if (_canvasGroup is null)
        {
            _canvasGroup = Node.Get<CanvasGroup>()!;
            _restPosition = Rect.AnchoredPosition;
            _ground = Rect.Children.OfType<RectNode>().FirstOrDefault(IsGround);
        }
        _isDisappeared = false;
        _canvasGroup.Alpha = 0;
        Slide(_restPosition.Y + VerticalOffset);
    }

    private static bool IsGround(RectNode node) =>
        (node.AnchorMin, node.AnchorMax, node.SizeDelta, node.AnchoredPosition) == (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero) && (node.Get<Image>() is not null || node.Get<RawImage>() is not null);

    /// <summary>Moves the screen to a height. Its full-screen background stays in place, as its edge would show.</summary>
    private void Slide(float y)
    {
        Rect.AnchoredPosition = _restPosition with { Y = y };
        _ground?.AnchoredPosition = new Vector2(0, _restPosition.Y - y);
    }

    /// <summary>Tweens from the current alpha and position, so that a reversed transition doesn't jump.</summary>
    private Task Blend(float alpha, float offset)
    {
        var group = _canvasGroup!;
        _tweens.Kill(group);
        var (fromAlpha, fromY) = (group.Alpha, Rect.AnchoredPosition.Y);
        return _tweens.To(group, 0, 1, FadeDuration, part =>
        {
            group.Alpha = float.Lerp(fromAlpha, alpha, part);
            Slide(float.Lerp(fromY, _restPosition.Y + offset, part));
        }).Ended;
    }
}
