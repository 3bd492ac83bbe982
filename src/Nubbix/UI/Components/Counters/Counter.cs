/*
 * Builds a badge with a number on it and decides when it is visible. Template wires the same
 * surface and label into both the node tree and the Counter, so SetCountText can change them
 * directly.
 */
using System.Globalization;
using System.Numerics;

namespace Nubbix.UI;

/// <summary>A badge with an item count. Hidden at 0, and by default also at 1.</summary>
public sealed class Counter : Component
{
    public required Graphic CountImage { get; init; }
    public required Label CountText { get; init; }

    /// <summary>Whether a count of 1 is shown too.</summary>
    public bool IsSingleItemPresented { get; init; }

    public static RectNode Template(Vector2 size, float fontSize, bool isSingleItemPresented = false)
    {
        var badge = new Surface { Color = Look.Panel, Lip = Look.PanelLip, LipHeight = 3, IsTouchable = false };
        var text = new Label { Size = fontSize, Color = Look.Ink, Fits = true };
        return new RectNode("Count", new Counter { CountImage = badge, CountText = text, IsSingleItemPresented = isSingleItemPresented }, badge,
            new RectNode("Text", text) { SizeDelta = size - new Vector2(8), AnchoredPosition = new Vector2(0, 1) }) { SizeDelta = size };
    }

    public void SetCountText(int count)
    {
        CountText.Text = count.ToString(CultureInfo.InvariantCulture);
        // Only the two graphics are switched, so the node stays active. With the default setting a
        // count of 1 fails 1 > 1 and is hidden, while 2 is shown.
        CountText.Enabled = CountImage.Enabled = count > (IsSingleItemPresented ? 0 : 1);
    }
}
