using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.UI;

/// <summary>A popup that slides up over a blurred background and is closed by its close buttons.</summary>
public class DefaultModal : QueueScreen
{
    private const float HiddenDisplacement = -136;
    private const float LowerModalOffset = -40;
    private const float FadeDuration = 0.5f;
    private const float MoveDuration = 0.4f;
    private const float CrossTimeoutSeconds = 20;

    private readonly List<Button> _closeButtons = [];
    private readonly CanvasGroup _popupCanvasGroup = new() { Alpha = 0 };
    private readonly BlurredBackground _background = new() { IsInitiallyShown = false };
    private RectNode _popup = null!;
    private RectNode _cross = null!;

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>Positions the popup slightly below the centre.</summary>
    public bool LowerModal { get; init; }

    private float RestHeight => LowerModal ? LowerModalOffset : 0;

    /// <summary>Creates the body text. y is its height above the panel's centre in UI units.</summary>
    protected static RectNode BodyText(string key, Vector2 size, float y, object? tokens = null)
    {
        var story = Caption.Template(key, new Label { Size = 32, Font = Font.Body, Color = Look.Ink, Wraps = true }, tokens);
        (story.SizeDelta, story.AnchoredPosition) = (size, new Vector2(0, y));
        return story;
    }

    /// <summary>Builds the modal's node: a panel with a title, an optional close cross in its corner, and the content.</summary>
    public RectNode Build(string titleKey, Vector2 size, bool hasCross = true, params ReadOnlySpan<IPart> content)
    {
        var title = Caption.Template(titleKey, new Label { Size = 46, Color = Look.Ink, Fits = true });
        (title.Anchor, title.AnchoredPosition, title.SizeDelta) = (new Vector2(0.5f, 1), new Vector2(0, -66), new Vector2(size.X - 200, 64));
        _popup = new RectNode("Popup", _popupCanvasGroup, new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 48 }, title) { SizeDelta = size };
        foreach (var part in content)
            _popup.Add(part);
        _cross = RoundButton.Template("Close", "close");
        (_cross.Anchor, _cross.AnchoredPosition, _cross.IsActive) = (Vector2.One, new(-28, -28), hasCross);
        _popup.Add(_cross);
        AddCloseButton(_cross.Get<Button>()!);

        var background = new RectNode("Background", new Image { IsTouchable = true }, _background).Stretch();
        return new RectNode(GetType().Name, this, background, _popup).Stretch();
    }

    /// <summary>Builds a modal whose panel the pet holds. mood is one of the animations of Peek.</summary>
    protected RectNode BuildHeld(AnimationClip<Dial> mood, string titleKey, Vector2 size, bool hasCross = true, params ReadOnlySpan<IPart> content) =>
        Build(titleKey, size, hasCross, [.. Peek.Over(size, mood), .. content]);

    /// <summary>Builds a message modal with a single button that dismisses it.</summary>
    protected RectNode BuildMessage(string titleKey, string storyKey, string readKey)
    {
        var playOn = TextButton.Template("Play on", readKey, Look.Energy).In(0, -130);
        AddCloseButton(playOn.Get<Button>()!);
        return BuildHeld(Peek.Puzzled, titleKey, new Vector2(600, 480), hasCross: false, BodyText(storyKey, new Vector2(500, 160), 36), playOn);
    }

    /// <summary>Registers a button that closes the modal. Escape clicks it too, as not every modal has a cross.</summary>
    public void AddCloseButton(Button button)
    {
        _closeButtons.Add(button);
        button.Node.Add(new BackButton());
    }

    public override void OnAppear(Action? onComplete)
    {
        _popupCanvasGroup.IsInteractable = true;
        _popup.AnchoredPosition = new Vector2(0, HiddenDisplacement);
        _background.Show(FadeDuration);
        Blend(1, RestHeight, onComplete);
    }

    public override void OnDisappear(Action? onComplete)
    {
        _popupCanvasGroup.IsInteractable = false;
        _background.Hide(FadeDuration);
        Blend(0, HiddenDisplacement, onComplete);
    }

    protected override void OnStart()
    {
        foreach (var button in _closeButtons)
            button.Clicked += HandleCloseButtonClick;
        Waits.Forget(ShowCrossAfterTimeout);
    }

    protected void ShowCloseButtons(bool areShown)
    {
        foreach (var button in _closeButtons)
            button.Node.IsActive = areShown;
    }

    /// <summary>Shakes the popup to signal a rejected action.</summary>
    protected void ShakePopup()
    {
        _tweens.Kill(_popup);
        _popup.AnchoredPosition = new Vector2(50, RestHeight);
        _tweens.MoveTo(_popup, new Vector2(0, RestHeight), 1).Ease(Ease.OutElastic);
    }

    protected virtual void HandleCloseButtonClick() => Navigator.CreateCloseRequest(this);

    /// <summary>Shows the close cross after a timeout if there is no other button, so that the modal can't block the player and the modals queued after it forever.</summary>
    private async Task ShowCrossAfterTimeout()
    {
        await Waits.Delay(CrossTimeoutSeconds);
        if (!_popup.GetInChildren<Button>().Any())
            _cross.IsActive = true;
    }

    private void Blend(float alpha, float y, Action? onComplete)
    {
        _tweens.Kill(_popup);
        _tweens.Kill(_popupCanvasGroup);
        _tweens.MoveTo(_popup, new Vector2(0, y), MoveDuration);
        _tweens.Fade(_popupCanvasGroup, alpha, FadeDuration).OnDone(() => onComplete?.Invoke());
    }
}
