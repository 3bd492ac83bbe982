using System.Numerics;

namespace Nubbix.UI;

/// <summary>The wooden tray at the bottom of the screen that holds the pet's items.</summary>
public static class WoodenBoard
{
    private static readonly Color Wood = Color.Hex("EDA873");

    public static RectNode Template(string name, Vector2 size, params ReadOnlySpan<IPart> parts)
    {
        var hollow = new RectNode("Hollow", new Surface { Color = Color.Hex("F9D9B4"), Lip = Color.Hex("FFEBD2"), LipHeight = 4, Radius = 34, HasShine = false, HasShadow = false })
            .Stretch(left: 10, right: 10, top: 10, bottom: 16);
        return new RectNode(name, [new Surface { Color = Wood, LipHeight = 10, Radius = 42 }, hollow, .. parts]) { Anchor = new Vector2(0.5f, 0), SizeDelta = size };
    }

    /// <summary>A horizontal divider inside the tray.</summary>
    public static RectNode Plank(float width) =>
        new("Plank", new Surface { Color = Wood, Radius = 5, LipHeight = 4, HasShine = false }) { AnchoredPosition = new Vector2(0, -2), SizeDelta = new Vector2(width, 14) };
}
