using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Customization;

/// <summary>Base for the wardrobe screens. All show the same fitting room, so that switching between them is seamless.</summary>
public abstract class BaseCustomizationScreen : StackScreen, IHeaderSetupProvider
{
    private const float FadeTime = 0.2f;

    private readonly CanvasGroup _group = new();
    private readonly InvokableEvent _onBecameActive = new();
    private HeaderSetup? _headerSetup;

    [Inject] protected Tweens Tweens { get; private init; } = null!;
    [Inject] protected IAdsMonetizationService Ads { get; private init; } = null!;
    [Inject] protected ICustomizationService Customization { get; private init; } = null!;
    [Inject] protected ICustomizationPreviewService Preview { get; private init; } = null!;
    [Inject] protected IAnalyticsService Analytics { get; private init; } = null!;

    /// <summary>Raised when the screen opens, and when it returns from under another one.</summary>
    public Event OnBecameActiveEvent => _onBecameActive;

    public virtual HeaderSetup HeaderSetup => _headerSetup ??= HeaderSetup.ClosedBy(Close);

    /// <summary>Placement of the interstitial advert shown on closing; null for none.</summary>
    protected virtual string? ClosePlacement => null;

    /// <summary>Called when the player closes the screen, not when another replaces it.</summary>
    protected Action? OnClose { get; init; }

    public override void OnBecameActive()
    {
        Node.IsActive = true;
        Preview.ResetPreview(Customization.CurrentProfile);
        _onBecameActive.Invoke();
        base.OnBecameActive();
    }

    public override void OnBecameInactive()
    {
        Node.IsActive = false;
        base.OnBecameInactive();
    }

    public override void OnDisappear(Action? onComplete) => Waits.Forget(Disappear(onComplete));

    /// <summary>Hides the screen's own elements after its interstitial advert. The screen starts to fade when the task completes.</summary>
    protected virtual Task Hide() => Task.CompletedTask;

    protected RectNode Build(string name, params ReadOnlySpan<IPart> parts) =>
        new RectNode(name, [this, _group, new CustomizationPreviewSceneRenderer().Template(), .. parts]).Stretch();

    /// <summary>Closes the screen and discards what was only tried on.</summary>
    protected void Close()
    {
        if (Navigator.Current != this)
            return;
        Preview.ResetPreview(Customization.CurrentProfile);
        OnClose?.Invoke();
        Navigator.Pop();
    }

    private async Task Disappear(Action? onComplete)
    {
        _group.IsInteractable = false;
        try
        {
            if (ClosePlacement is { } placement)
                await Ads.TryShowInterstitial(placement);
            await Hide();
            if (Navigator.Current is BaseCustomizationScreen)
                return;
            FadingStackScreen.Reveal(Navigator.Current);
            await Tweens.Fade(_group, 0, FadeTime);
        }
        finally
        {
            onComplete?.Invoke();
        }
    }
}
