/*
 * Applies the 2D rotation matrix after converting degrees to radians: (1, 0) rotated by 90 gives
 * about (0, 1).
 */
using System.Numerics;

namespace Nubbix.Utils;

public static class Vector2Extension
{
    /// <summary>Rotates the vector counter-clockwise.</summary>
    public static Vector2 Rotate(this Vector2 v, float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector2(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }
}
