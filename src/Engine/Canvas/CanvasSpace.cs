using System.Numerics;

namespace Engine;

/// <summary>Converts canvas nodes to screen space.</summary>
internal static class CanvasSpace
{
    /// <summary>Returns the 2D transform from the node's local space to screen space, ignoring z.</summary>
    public static Matrix3x2 ToScreen(this Node node, in Matrix3x2 worldToScreen)
    {
        var world = node.World;
        return new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42) * worldToScreen;
    }

    public static bool Contains(this RectNode node, in Matrix3x2 worldToScreen, Vector2 screenPoint)
    {
        if (!Matrix3x2.Invert(node.ToScreen(worldToScreen), out var inverse))
            return false;
        var point = Vector2.Transform(screenPoint, inverse) - node.Corner;
        var size = node.Size;
        return point.X >= 0 && point.Y >= 0 && point.X <= size.X && point.Y <= size.Y;
    }

    /// <summary>Returns the node's axis-aligned bounds on the screen: left, bottom, right and top.</summary>
    public static Vector4 ScreenBounds(this RectNode node, in Matrix3x2 worldToScreen)
    {
        var place = node.ToScreen(worldToScreen);
        var (corner, size) = (node.Corner, node.Size);
        var a = Vector2.Transform(corner, place);
        var b = Vector2.Transform(corner + new Vector2(size.X, 0), place);
        var c = Vector2.Transform(corner + new Vector2(0, size.Y), place);
        var d = Vector2.Transform(corner + size, place);
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new Vector4(min, max.X, max.Y);
    }
}
