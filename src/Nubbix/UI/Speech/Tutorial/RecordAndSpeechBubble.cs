/*
 * Offers the talk invitation as a bubble that is re-evaluated on every update. Show and Hide only
 * record whether it is wanted; OnUpdate combines that with the side panel and the time cycle,
 * claims or gives up attention, and hands the outcome to Appear, which animates the scale.
 */
using System.Numerics;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Speech;

/// <summary>
/// Shows the invitation to talk as a dismissible bubble beside the pet. Prompts of higher priority hide it temporarily, and so does the expanded side panel, which
/// it would cover.
/// </summary>
public sealed class RecordAndSpeechBubble : Component, IRecordAndSpeechTutorialUI
{
    private const float Time = 0.2f;

    /// <summary>Seconds shown and hidden in each cycle, so that lower-priority prompts also get a turn.</summary>
    private const double ShownSeconds = 10, HiddenSeconds = 20;

    private readonly InvokableEvent _onSkipCalled = new();

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Attention _attention = null!;
    [Inject] private readonly SideButtonsPanel _sidePanel = null!;

    private bool _isShown;
    private double _start;

    public required Button SkipButton { get; init; }
    public Event OnSkipCalled => _onSkipCalled;
    public bool IsActive { get; private set; }

    public static RectNode Template()
    {
        var size = new Vector2(216, 128);
        var tail = Icon.Template("bubble-tail", Look.Panel, 44);
        (tail.Anchor, tail.AnchoredPosition, tail.Scale) = (Vector2.UnitX, new Vector2(-40, -8), new Vector3(-1, 1, 1));
        var text = Caption.Template("speech/invitation", new Label { Size = 30, Color = Look.Ink, Wraps = true });
        (text.SizeDelta, text.AnchoredPosition) = (new Vector2(190, 90), new Vector2(0, 2));
        var skip = RoundButton.Template("Skip", "close");
        (skip.Anchor, skip.AnchoredPosition, skip.Scale) = (Vector2.UnitY, new Vector2(4, -4), new Vector3(0.6f));
        // The zero scale matches the initial _isShown of false, so the first Appear(true) grows
        // the bubble from nothing.
        return new RectNode("Invitation", new RecordAndSpeechBubble { SkipButton = skip.Get<Button>()! }, tail,
            new RectNode("Face", new Surface { Color = Look.Panel, Radius = 40, LipHeight = 0, HasShine = false }) { SizeDelta = size }, text, skip)
            { SizeDelta = size, Pivot = new Vector2(0.9f, -0.1f), AnchoredPosition = new Vector2(-106, 38), Scale = Vector3.Zero };
    }

    /// <summary>
    /// Resetting _start makes the bubble's shown phase begin right away.
    /// </summary>
    public void Show() => (IsActive, _start) = (true, Clock.Time);
    public void Hide() => IsActive = false;

    protected override void OnWake() => SkipButton.Clicked += _onSkipCalled.Invoke;

    protected override void OnUpdate()
    {
        // The cycle lasts 30 seconds: 12 seconds after Show the bubble is hidden, and at 35
        // seconds, as 35 % 30 = 5, it is shown again.
        var isItsTurn = IsActive && !_sidePanel.IsExpanded && (Clock.Time - _start) % (ShownSeconds + HiddenSeconds) < ShownSeconds;
        if (isItsTurn)
            _attention.Call(this, PromptPriority.Invitation);
        else
            _attention.Rest(this);
        Appear(isItsTurn && _attention.IsFreeFor(PromptPriority.Invitation));
    }

    /// <summary>
    /// Otherwise only OnUpdate gives up the claim, so a disabled bubble would keep it.
    /// </summary>
    protected override void OnDisable() => _attention.Rest(this);

    private void Appear(bool isShown)
    {
        // OnUpdate calls this repeatedly; without the check the tween would be restarted each
        // time.
        if (_isShown == isShown)
            return;
        _isShown = isShown;
        _tweens.Kill(Rect);
        _tweens.ScaleTo(Rect, isShown ? 1 : 0, Time).Ease(isShown ? Ease.OutBack : Ease.InBack);
    }
}
