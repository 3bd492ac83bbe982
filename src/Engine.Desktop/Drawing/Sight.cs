using System.Numerics;

namespace Engine.Desktop;

/// <summary>
/// Frustum culling and level-of-detail tolerance for a camera or a light. The error is how far a simplified mesh may deviate from the full one, as a fraction of
/// the image height.
/// </summary>
internal readonly struct Sight(Matrix4x4 view, Matrix4x4 projection, float error)
{
    private readonly Matrix4x4 _toClip = view * projection;

    /// <summary>The allowed error in world units: at distance 1 for a perspective projection, at any distance for an orthographic one.</summary>
    private readonly float _error = 2 * error / Math.Abs(projection.M22);

    /// <summary>Returns whether a mesh's bounding box may be inside the frustum. The error is how far a simplified mesh may deviate from the full one, in mesh units.</summary>
    public bool Sees(Bounds bounds, Matrix4x4 place, out float error)
    {
        var toClip = place * _toClip;
        var (aboveLow, belowHigh, nearest) = (new Vector3(float.NegativeInfinity), new Vector3(float.NegativeInfinity), float.PositiveInfinity);
        for (var i = 0; i < 8; i++)
        {
            var corner = Vector4.Transform(new Vector4(bounds.Corner(i), 1), toClip);
            var (point, edge) = (corner.AsVector3(), new Vector3(corner.W));
            aboveLow = Vector3.Max(aboveLow, edge + point);
            belowHigh = Vector3.Max(belowHigh, edge - point);
            nearest = Math.Min(nearest, corner.W);
        }
        error = _error * Math.Max(nearest, 0) / MaxScale(place);
        return Vector3.GreaterThanOrEqualAll(Vector3.Min(aboveLow, belowHigh), Vector3.Zero);
    }

    /// <summary>Projects a box to normalised device coordinates (-1 to 1).</summary>
    public Bounds Find(Bounds bounds, Matrix4x4 place) => bounds.Through(place * _toClip);

    /// <summary>Returns the transform's largest scale factor.</summary>
    private static float MaxScale(Matrix4x4 place) => MathF.Sqrt(Math.Max(Math.Max(place.X.AsVector3().LengthSquared(), place.Y.AsVector3().LengthSquared()), place.Z.AsVector3().LengthSquared()));
}
