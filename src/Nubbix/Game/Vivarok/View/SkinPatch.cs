using System.Numerics;

namespace Nubbix.Game.Vivarok.View;

/// <summary>A small patch of skin vertices for attaching things. Computes how far the patch has moved and rotated from its rest pose.</summary>
public sealed class SkinPatch
{
    private readonly VivarokSkin _skin;
    private readonly int[] _trackedIndices;
    private readonly Vector2[] _restOffsets;
    private readonly Vector3 _centre;
    private readonly Quaternion _rotation;

    public SkinPatch(VivarokSkin skin, Vector3 place, float radius)
    {
        _skin = skin;
        var vertices = Around(skin.Rest, place, radius);
        Vertex = vertices[0];
        _trackedIndices = skin.Track(vertices);
        _centre = Centre(skin.Rest, vertices);
        _restOffsets = [.. vertices.Select(i => new Vector2(skin.Rest[i].X - _centre.X, skin.Rest[i].Y - _centre.Y))];
        _rotation = Rotation(skin.Rest, vertices);
        var normal = vertices.Aggregate(Vector3.Zero, (sum, i) => sum + skin.Mesh.Normals[i]);
        Outwards = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(normal.X, normal.Z), -MathF.Atan2(normal.Y, new Vector2(normal.X, normal.Z).Length()), 0);
    }

    /// <summary>The rotation that points +Z along the patch's normal in the rest pose.</summary>
    public Quaternion Outwards { get; }

    /// <summary>Index of the skin vertex nearest to the position given to the constructor.</summary>
    public int Vertex { get; }

    public (Vector3 Offset, Quaternion Rotation) Follow()
    {
        var now = _skin.TrackedPositions;
        return (Centre(now, _trackedIndices) - _centre, Rotation(now, _trackedIndices) * Quaternion.Inverse(_rotation));
    }

    private static int[] Around(Vector3[] points, Vector3 place, float radius)
    {
        var near = Enumerable.Range(0, points.Length).OrderBy(i => Vector3.DistanceSquared(points[i], place)).Take(60).ToArray();
        var reach = Vector3.Distance(points[near[0]], place) + radius;
        return [.. near.Where((i, order) => order < 6 || Vector3.Distance(points[i], place) < reach)];
    }

    private static Vector3 Centre(Vector3[] points, int[] piece)
    {
        var sum = Vector3.Zero;
        foreach (var i in piece)
            sum += points[i];
        return sum / piece.Length;
    }

    /// <summary>The patch's orientation, from its right and up directions made orthonormal.</summary>
    private Quaternion Rotation(Vector3[] points, int[] piece)
    {
        var (right, up) = (Vector3.Zero, Vector3.Zero);
        for (var i = 0; i < piece.Length; i++)
        {
            right += points[piece[i]] * _restOffsets[i].X;
            up += points[piece[i]] * _restOffsets[i].Y;
        }
        right = Vector3.Normalize(right);
        up = Vector3.Normalize(up - right * Vector3.Dot(right, up));
        var forward = Vector3.Cross(right, up);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }
}
