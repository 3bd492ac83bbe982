using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A collision shape in its node's space: a box with half extents Reach, inflated by the radius Rounding. This also covers spheres and capsules.</summary>
public sealed record Form(Vector3 Reach, float Rounding, Vector3 Centre)
{
    public static Form Box(Vector3 size, Vector3 centre = default) => new(size / 2, 0, centre);
    public static Form Ball(float radius, Vector3 centre = default) => new(Vector3.Zero, radius, centre);

    /// <summary>Creates an upright capsule. The height includes both caps.</summary>
    public static Form Capsule(float radius, float height, Vector3 centre = default) =>
        new(new Vector3(0, MathF.Max(0, height / 2 - radius), 0), radius, centre);

    /// <summary>Returns the distance along the ray to the surface and the normal there, or null if the ray misses.</summary>
    internal (float Distance, Vector3 Normal)? Cast(Ray ray)
    {
        const float touch = 1e-4f;
        const int steps = 32;
        var (distance, normal) = (0f, -ray.Direction);
        // conservative advancement: step to the tangent plane of the nearest surface point, and repeat
        for (var step = 0; step < steps; step++)
        {
            var fromCentre = ray.At(distance) - Centre;
            var outwards = fromCentre - Vector3.Clamp(fromCentre, -Reach, Reach);
            var length = outwards.Length();
            if (length > touch)
                normal = outwards / length;
            if (length - Rounding <= touch)
                return (distance, normal);
            var approach = -Vector3.Dot(normal, ray.Direction);
            if (approach <= 0)
                return null;
            distance += (length - Rounding) / approach;
        }
        return null;
    }

    internal Vector3 SupportPoint(Vector3 way)
    {
        var length = way.Length();
        return Centre + Vector3.CopySign(Reach, way) + (length > 0 ? way * (Rounding / length) : Vector3.Zero);
    }
}

/// <summary>A collision shape in world space. The physics library queries it through its support mapping: the shape's farthest point in a given direction.</summary>
internal readonly struct PlacedForm(Form form, Matrix4x4 place) : ISupportMappable
{
    private readonly Matrix4x4 _back = Matrix4x4.Transpose(place);

    public void SupportMap(in JVector direction, out JVector result) =>
        result = Vector3.Transform(form.SupportPoint(Vector3.TransformNormal(direction.ToVector(), _back)), place).ToJitter();

    public void GetCenter(out JVector point) => point = Vector3.Transform(form.Centre, place).ToJitter();
}

internal static class JitterVectors
{
    public static JVector ToJitter(this Vector3 vector) => new(vector.X, vector.Y, vector.Z);
    public static Vector3 ToVector(this in JVector vector) => new(vector.X, vector.Y, vector.Z);
}
