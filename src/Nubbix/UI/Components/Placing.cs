using System.Numerics;

namespace Nubbix.UI;

/// <summary>Places elements by their middle.</summary>
public static class Placing
{
    /// <summary>From the upper left corner of the whole screen, downwards.</summary>
    public static RectNode On(this RectNode node, float x, float y) => node.In(x - Camera.Screen.X / 2, Camera.Screen.Y / 2 - y);

    /// <summary>From the middle of what it is part of, upwards.</summary>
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
