namespace Nubbix.UI;

/// <summary>Dims the room while the tutorial hand is shown, so that the UI element that the hand points at stands out.</summary>
public sealed class Shade(HelpingHand hand, float darkest, float darkeningTime) : Component
{
    private const float ClearingTime = 0.1f;

    private readonly Image _image = new() { Color = Color.Hex("120E38").WithAlpha(0) };

    [Inject] private readonly Tweens _tweens = null!;

    private bool _isDark;

    /// <summary>Whether a press on the dimmed room only hides the hand and the shade, without reaching the room.</summary>
    public Func<bool> BlocksPresses { get; init; } = () => false;

    public RectNode Template() => new RectNode("Shade", new Canvas { Order = CanvasOrder.Shade }, this, _image).Stretch();

    protected override void OnUpdate()
    {
        _image.IsTouchable = hand.IsShown && BlocksPresses();
        if (hand.IsShown == _isDark)
            return;
        _isDark = hand.IsShown;
        _tweens.Kill(_image);
        if (_isDark)
            _tweens.Fade(_image, darkest, darkeningTime);
        else
            _tweens.Fade(_image, 0, ClearingTime);
    }
}
