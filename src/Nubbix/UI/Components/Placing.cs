using System.Numerics;

namespace Nubbix.UI;

/// <summary>Extension methods that position elements by their centre and size them, in UI units.</summary>
public static class Placing
{
    /// <summary>Positions in screen coordinates: origin at the top left, y down. The parent must be centred on the screen.</summary>
    public static RectNode On(this RectNode node, float x, float y) => node.In(x - Camera.Screen.X / 2, Camera.Screen.Y / 2 - y);

    /// <summary>Positions relative to the parent's centre, y up.</summary>
    public static RectNode In(this RectNode node, float x, float y)
    {
        node.AnchoredPosition = new Vector2(x, y);
        return node;
    }

    public static RectNode Sized(this RectNode node, float width, float height)
    {
        node.SizeDelta = new Vector2(width, height);
        return node;
    }
}
