namespace Nubbix.UI;

/// <summary>Dims the room while the tutorial hand is shown, so that the UI element that the hand points at stands out.</summary>
public sealed class Shade(HelpingHand hand) : Component
{
    private const float Darkest = 0.3f, DarkeningTime = 1.5f, ClearingTime = 0.2f;

    private readonly Image _image = new() { Color = Color.Hex("120E38").WithAlpha(0) };

    [Inject] private readonly Tweens _tweens = null!;

    private bool _isDark;

    public static RectNode Template(HelpingHand hand)
    {
        var shade = new Shade(hand);
        return new RectNode("Shade", new Canvas { Order = CanvasOrder.Shade }, shade, shade._image).Stretch();
    }

    protected override void OnUpdate()
    {
        if (hand.IsShown == _isDark)
            return;
        _isDark = hand.IsShown;
        _tweens.Kill(_image);
        _tweens.Fade(_image, _isDark ? Darkest : 0, _isDark ? DarkeningTime : ClearingTime);
    }
}
