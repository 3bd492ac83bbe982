using System.Numerics;

namespace Nubbix.UI.OfflineExperience;

/// <summary>A bar with two fills: the current experience, and behind it the total including the offline gain.</summary>
public sealed class OfflineProgressBar : Component
{
    public const float Width = 400;

    private const float Height = 34, AnimationDefaultLength = 0.2f;

    /// <summary>Fill amount at which the bar comes out from under the level's badge.</summary>
    private const float MinVisibleBound = 0.09f;

    private readonly Image _background = new() { Color = Look.Track, Radius = Height / 2 };
    private readonly Image _fill = Fill(Look.Level), _offlineFill = Fill(Look.Mood);

    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template() => new("Bar", this, Line("Track", _background), Line("Offline", _offlineFill), Line("Current", _fill));

    public async Task ChangeAnimated(float newCurrent, float newOfflineCurrent, float max)
    {
        _ = FillTo(_fill, newCurrent / max, AnimationDefaultLength);
        await FillTo(_offlineFill, (newCurrent + newOfflineCurrent) / max, AnimationDefaultLength + 1).Ease(Ease.InOutCubic);
        if (newCurrent + newOfflineCurrent < max)
            return;
        // the level would be completed: the whole bar takes the gain's colour, and a lighter sweep passes over it
        (_background.Color, _offlineFill.Color, _offlineFill.FillAmount) = (Look.Mood, Color.Hex("FFC966"), 0);
        _fill.Node.SiblingIndex = 0;
        _ = FillTo(_offlineFill, 1, AnimationDefaultLength).Ease(Ease.InOutCubic);
    }

    private Tween FillTo(Image image, float part, float seconds) =>
        _tweens.To(image, image.FillAmount, float.Lerp(MinVisibleBound, 1, Math.Min(part, 1)), seconds, amount => image.FillAmount = amount);

    private static Image Fill(Color color) => new() { Kind = ImageKind.Filled, Fill = FillKind.Right, Color = color, Radius = Height / 2, FillAmount = 0 };

    private static RectNode Line(string name, Image image) => new(name, image) { SizeDelta = new Vector2(Width, Height) };
}
