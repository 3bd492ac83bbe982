using System.Numerics;

namespace Engine.Desktop;

/// <summary>What a camera or a light sees, and how exactly it must be drawn. The error is a part of the picture's height.</summary>
internal readonly struct Sight(Matrix4x4 view, Matrix4x4 projection, float error)
{
    private readonly Matrix4x4 _toClip = view * projection;

    /// <summary>In the world's units: one unit away or, without perspective, anywhere.</summary>
    private readonly float _error = 2 * error / Math.Abs(projection.M22);

    /// <summary>False when nothing of it is in the picture. Otherwise by how much its surface may be off, in its own units.</summary>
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
        error = _error * Math.Max(nearest, 0) / Stretch(place);
        return Vector3.GreaterThanOrEqualAll(Vector3.Min(aboveLow, belowHigh), Vector3.Zero);
    }

    /// <summary>Where a box is in the picture, from -1 to 1 each way.</summary>
    public Bounds Find(Bounds bounds, Matrix4x4 place) => bounds.Through(place * _toClip);

    /// <summary>How much longer the place makes things at most.</summary>
    private static float Stretch(Matrix4x4 place) => MathF.Sqrt(Math.Max(Math.Max(place.X.AsVector3().LengthSquared(), place.Y.AsVector3().LengthSquared()), place.Z.AsVector3().LengthSquared()));
}
