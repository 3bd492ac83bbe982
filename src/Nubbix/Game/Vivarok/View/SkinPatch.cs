using System.Numerics;

namespace Nubbix.Game.Vivarok.View;

/// <summary>A small piece of skin that something sits on. It says how far the piece has moved and turned from its place at rest.</summary>
public sealed class SkinPatch
{
    private readonly VivarokSkin _skin;
    private readonly int[] _seats;
    private readonly Vector2[] _ways;
    private readonly Vector3 _centre;
    private readonly Quaternion _rotation;

    public SkinPatch(VivarokSkin skin, Vector3 place, float radius)
    {
        _skin = skin;
        var vertices = Around(skin.Rest, place, radius);
        Vertex = vertices[0];
        _seats = skin.Seat(vertices);
        _centre = Centre(skin.Rest, vertices);
        _ways = [.. vertices.Select(i => new Vector2(skin.Rest[i].X - _centre.X, skin.Rest[i].Y - _centre.Y))];
        _rotation = Rotation(skin.Rest, vertices);
        var normal = vertices.Aggregate(Vector3.Zero, (sum, i) => sum + skin.Mesh.Normals[i]);
        Outwards = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(normal.X, normal.Z), -MathF.Atan2(normal.Y, new Vector2(normal.X, normal.Z).Length()), 0);
    }

    /// <summary>Turns +Z away from the skin, as it lies at rest.</summary>
    public Quaternion Outwards { get; }

    /// <summary>The vertex nearest to the place.</summary>
    public int Vertex { get; }

    public (Vector3 Offset, Quaternion Rotation) Follow()
    {
        var now = _skin.Seats;
        return (Centre(now, _seats) - _centre, Rotation(now, _seats) * Quaternion.Inverse(_rotation));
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

    /// <summary>The directions in which the piece's sides lie, straightened to right angles.</summary>
    private Quaternion Rotation(Vector3[] points, int[] piece)
    {
        var (right, up) = (Vector3.Zero, Vector3.Zero);
        for (var i = 0; i < piece.Length; i++)
        {
            right += points[piece[i]] * _ways[i].X;
            up += points[piece[i]] * _ways[i].Y;
        }
        right = Vector3.Normalize(right);
        up = Vector3.Normalize(up - right * Vector3.Dot(right, up));
        var forward = Vector3.Cross(right, up);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }
}
