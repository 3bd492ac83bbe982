namespace Nubbix.UI;

/// <summary>Dims the room while the tutorial hand has a target, so that this UI element stands out.</summary>
public sealed class Shade(HelpingHand hand, float darkest, float darkeningTime) : Component
{
    private const float ClearingTime = 0.1f;

    private readonly Image _image = new() { Color = Color.Hex("120E38").WithAlpha(0) };

    [Inject] private readonly Tweens _tweens = null!;

    private bool _isDark;

    /// <summary>Seconds until the darkening begins.</summary>
    public float Delay { get; init; }

    /// <summary>Whether presses don't reach the dimmed room.</summary>
    public Func<bool> BlocksPresses { get; init; } = () => false;

    public RectNode Template() => new RectNode("Shade", new Canvas { Order = CanvasOrder.Shade }, this, _image).Stretch();

    protected override void OnUpdate()
    {
        _image.IsTouchable = hand.IsDue && BlocksPresses();
        if (hand.IsDue == _isDark)
            return;
        _isDark = hand.IsDue;
        _tweens.Kill(_image);
        if (_isDark)
            _tweens.Fade(_image, darkest, darkeningTime).Delay(Delay);
        else
            _tweens.Fade(_image, 0, ClearingTime);
    }
}
