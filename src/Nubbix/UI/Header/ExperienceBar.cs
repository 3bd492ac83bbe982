using System.Numerics;

namespace Nubbix.UI;

/// The player's level.
public sealed class ExperienceBar : DataBindingView
{
    private readonly Label _levelText = new() { Text = "1", Size = 44, Color = Color.White, Outline = Look.Level.Shade(2), Fits = true };
    private readonly Image _fill = new() { Kind = ImageKind.Filled, Fill = FillKind.Right, FillAmount = 0.4f, IsTouchable = false };

    public RectNode Template() => new("Level", this, new Button(), new ButtonSound(), new ProgressBar { Fill = _fill },
        new RectNode("Badge", new Surface { Color = Look.Level }) { SizeDelta = new(128, 74) },
        new RectNode("Number", _levelText) { SizeDelta = new(100, 56), AnchoredPosition = new(0, 6) },
        new RectNode("Way", new Image { Color = Look.Level.Shade(2), IsTouchable = false }, new RectNode("Gone", _fill) { SizeDelta = new(80, 6) }) { SizeDelta = new(80, 6), AnchoredPosition = new(0, -25) }) { SizeDelta = new(128, 88) };
}
