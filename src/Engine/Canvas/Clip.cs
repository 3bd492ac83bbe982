using System.Numerics;

namespace Engine;

/// <summary>Clips the node's descendants to its rectangle, for both drawing and hit testing.</summary>
public sealed class Clip : Component
{
    internal static Vector4 Intersect(Vector4? outer, Vector4 inner)
    {
        if (outer is not { } o)
            return inner;
        var (left, bottom) = (Math.Max(o.X, inner.X), Math.Max(o.Y, inner.Y));
        return new Vector4(left, bottom, Math.Max(left, Math.Min(o.Z, inner.Z)), Math.Max(bottom, Math.Min(o.W, inner.W)));
    }
}
