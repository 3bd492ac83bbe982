using System.Numerics;

namespace Engine;

/// Where a ray meets a surface: the triangle's number and the place, in the mesh's space.
public readonly record struct MeshHit(int Triangle, float Distance, Vector3 Point);

public static class MeshRay
{
    /// The nearest front side that a ray meets. The ray is in the mesh's space; its surface may have moved since the last call.
    public static MeshHit? Cast(Ray ray, Mesh mesh)
    {
        var (positions, indices) = (mesh.Positions, mesh.Indices);
        var (closest, nearest) = (-1, float.PositiveInfinity);
        for (var i = 0; i < indices.Length; i += 3)
        {
            if (Distance(ray, positions[indices[i]], positions[indices[i + 1]], positions[indices[i + 2]]) is var distance && distance < nearest)
                (closest, nearest) = (i / 3, distance);
        }
        return closest < 0 ? null : new MeshHit(closest, nearest, ray.At(nearest));
    }

    /// Infinite when the ray misses the triangle or comes from behind.
    private static float Distance(Ray ray, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac) = (b - a, c - a);
        var normal = Vector3.Cross(ab, ac);
        var facing = -Vector3.Dot(ray.Direction, normal);
        if (facing < 1e-9f)
            return float.PositiveInfinity;

        var from = ray.Origin - a;
        var distance = Vector3.Dot(from, normal);
        var side = Vector3.Cross(from, ray.Direction);
        var u = Vector3.Dot(ac, side);
        var v = -Vector3.Dot(ab, side);
        return distance >= 0 && u >= 0 && v >= 0 && u + v <= facing ? distance / facing : float.PositiveInfinity;
    }
}
