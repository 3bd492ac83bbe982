using System.Numerics;

namespace Nubbix.UI;

/// The player's level.
public sealed class ExperienceBar : DataBindingView
{
    private readonly Label _levelText = new() { Text = "1", Size = 46, Color = Color.White, Outline = Look.Level.Shade() };

    public RectNode Template() => new("Level", this, new Button(),
        new RectNode("Badge", new Surface { Color = Look.Level }) { SizeDelta = new Vector2(128, 74) },
        new RectNode("Number", _levelText) { SizeDelta = new Vector2(110, 70) }) { SizeDelta = new Vector2(128, 88) };
}
