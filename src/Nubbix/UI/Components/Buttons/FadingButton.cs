namespace Nubbix.UI;

/// <summary>A button that fades in and out. Needs a Button and a CanvasGroup on the same node.</summary>
public class FadingButton : Component
{
    [Inject] private readonly Tweens _tweens = null!;

    public Button Button => Node.Get<Button>()!;
    private CanvasGroup Group => Node.Get<CanvasGroup>()!;

    /// <summary>True while it is visible or fading in.</summary>
    public bool IsShown { get; private set; } = true;

    public Task Show(float duration)
    {
        IsShown = true;
        Node.IsActive = true;
        return Fade(0, 1, duration).Ended;
    }

    public Task Hide(float duration)
    {
        IsShown = false;
        return Fade(1, 0, duration).OnDone(() => Node.IsActive = false).Ended;
    }

    private Tween Fade(float from, float to, float duration)
    {
        var group = Group;
        _tweens.Kill(group);
        return _tweens.To(group, from, to, duration, alpha => group.Alpha = alpha);
    }
}
