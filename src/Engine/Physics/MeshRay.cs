using System.Numerics;

namespace Engine;

/// <summary>A raycast hit on a mesh. The barycentric coordinates are the weights of the triangle's three vertices.</summary>
public readonly record struct MeshHit(Vector3 Point, Vector3 Normal, float Distance, int Triangle, Vector3 Barycentrics);

/// <summary>Raycasts against a mesh's current vertices. There is no acceleration structure, so the mesh may deform every frame.</summary>
public static class MeshRay
{
    /// <summary>Returns the nearest front-facing hit, with ray and hit in mesh space. The triangle's vertices start at Indices[3 * Triangle].</summary>
    public static MeshHit? Cast(Ray ray, Mesh mesh)
    {
        var (positions, indices) = (mesh.Positions, mesh.Indices);
        var (nearest, found, foundU, foundV) = (float.MaxValue, -1, 0f, 0f);
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            var a = positions[indices[i]];
            var ab = positions[indices[i + 1]] - a;
            var ac = positions[indices[i + 2]] - a;
            var across = Vector3.Cross(ray.Direction, ac);
            var facing = Vector3.Dot(ab, across);
            if (facing <= 0)
                continue;
            var toOrigin = ray.Origin - a;
            var u = Vector3.Dot(toOrigin, across);
            if (u < 0 || u > facing)
                continue;
            var along = Vector3.Cross(toOrigin, ab);
            var v = Vector3.Dot(ray.Direction, along);
            if (v < 0 || u + v > facing)
                continue;
            var distance = Vector3.Dot(ac, along) / facing;
            if (distance >= 0 && distance < nearest)
                (nearest, found, foundU, foundV) = (distance, i, u / facing, v / facing);
        }
        if (found < 0)
            return null;

        var corner = positions[indices[found]];
        var normal = Vector3.Normalize(Vector3.Cross(positions[indices[found + 1]] - corner, positions[indices[found + 2]] - corner));
        return new MeshHit(ray.At(nearest), normal, nearest, found / 3, new Vector3(1 - foundU - foundV, foundU, foundV));
    }

    /// <summary>Raycasts in world space against a mesh placed at a node.</summary>
    public static MeshHit? Cast(Ray ray, Mesh mesh, Node node)
    {
        if (!Matrix4x4.Invert(node.World, out var toLocal))
            return null;
        if (Cast(ray.Transform(toLocal), mesh) is not { } hit)
            return null;
        // normals need the inverse transpose, or non-uniform scale would tilt them
        var normal = Vector3.Normalize(Vector3.TransformNormal(hit.Normal, Matrix4x4.Transpose(toLocal)));
        return hit with { Point = node.ToWorld(hit.Point), Normal = normal };
    }
}
