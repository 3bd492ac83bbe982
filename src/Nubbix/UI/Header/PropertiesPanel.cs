using System.Numerics;

namespace Nubbix.UI;

/// The pet's needs side by side in the header.
public sealed class PropertiesPanel : Component
{
    public required RectNode HorizontalLayoutRectTransform { get; init; }

    public static PropertiesPanel Create() => new()
    {
        HorizontalLayoutRectTransform = new RectNode("Needs", new RowLayout { Spacing = 10, Align = Align.Left },
            PropertyLevelView.Template("Mood", "mood", Look.Mood),
            PropertyLevelView.Template("Satiety", "food", Look.Food),
            PropertyLevelView.Template("Hygiene", "water", Look.Water),
            PropertyLevelView.Template("Energy", "energy", Look.Energy)) { SizeDelta = new Vector2(396, 96) },
    };
}
