using System.Numerics;

namespace Engine;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Transforms the ray to another space. The direction isn't normalised, so distances along the ray stay valid.</summary>
    public Ray Transform(Matrix4x4 to) => new(Vector3.Transform(Origin, to), Vector3.TransformNormal(Direction, to));

    /// <summary>Distance to a plane; null if the ray never meets it.</summary>
    public float? ToPlane(Vector3 point, Vector3 normal)
    {
        var slope = Vector3.Dot(Direction, normal);
        if (MathF.Abs(slope) < 1e-6f)
            return null;
        var distance = Vector3.Dot(point - Origin, normal) / slope;
        return distance >= 0 ? distance : null;
    }
}
