/*
 * Reads the node's current margins, replaces one and applies all four again through Stretch. Each
 * public setter gives SetMargins a function for either min or max; the null one leaves that pair
 * as it was.
 */
using System.Numerics;

namespace Nubbix.Utils;

/// <summary>Sets the margins of UI nodes that are stretched to fill their parent. Other nodes are left unchanged.</summary>
public static class RectTransformExtensions
{
    public static void SetLeftOffset(this RectNode rect, float left) => SetMargins(rect, min => min with { X = left }, null);
    public static void SetRightOffset(this RectNode rect, float right) => SetMargins(rect, null, max => max with { X = right });
    public static void SetTopOffset(this RectNode rect, float top) => SetMargins(rect, null, max => max with { Y = top });
    public static void SetBottomOffset(this RectNode rect, float bottom) => SetMargins(rect, min => min with { Y = bottom }, null);

    private static void SetMargins(RectNode rect, Func<Vector2, Vector2>? changeMin, Func<Vector2, Vector2>? changeMax)
    {
        if (rect.AnchorMin != Vector2.Zero || rect.AnchorMax != Vector2.One)
            return;
        // With position 5, size delta -30 and pivot 0.5 on X, min is 5 + 15 = 20 and max is -(20 -
        // 30) = 10.
        var min = rect.AnchoredPosition - rect.SizeDelta * rect.Pivot;
        var max = -(min + rect.SizeDelta);
        min = changeMin?.Invoke(min) ?? min;
        max = changeMax?.Invoke(max) ?? max;
        rect.Stretch(min.X, min.Y, max.X, max.Y);
    }
}
