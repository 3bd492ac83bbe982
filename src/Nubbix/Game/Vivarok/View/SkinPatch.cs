using System.Numerics;

namespace Nubbix.Game.Vivarok.View;

/// <summary>A small piece of skin that something sits on. It says how far the piece has moved and turned from its place at rest.</summary>
public sealed class SkinPatch
{
    private readonly VivarokSkin _skin;
    private readonly int[] _vertices;
    private readonly Vector3[] _places;
    private readonly Vector2[] _ways;
    private readonly Vector3 _centre;
    private readonly Quaternion _rotation;

    public SkinPatch(VivarokSkin skin, Vector3 place, float radius)
    {
        _skin = skin;
        _vertices = Around(skin.Rest, place, radius);
        _places = [.. _vertices.Select(i => skin.Rest[i])];
        _centre = Centre();
        _ways = [.. _places.Select(place => new Vector2(place.X - _centre.X, place.Y - _centre.Y))];
        _rotation = Rotation();
        var normal = _vertices.Aggregate(Vector3.Zero, (sum, i) => sum + skin.Mesh.Normals[i]);
        Outwards = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(normal.X, normal.Z), -MathF.Atan2(normal.Y, new Vector2(normal.X, normal.Z).Length()), 0);
    }

    /// <summary>Turns +Z away from the skin, as it lies at rest.</summary>
    public Quaternion Outwards { get; }

    /// <summary>The vertex nearest to the place.</summary>
    public int Vertex => _vertices[0];

    public (Vector3 Offset, Quaternion Rotation) Follow()
    {
        _skin.Place(_vertices, _places);
        return (Centre() - _centre, Rotation() * Quaternion.Inverse(_rotation));
    }

    private static int[] Around(Vector3[] points, Vector3 place, float radius)
    {
        var near = Enumerable.Range(0, points.Length).OrderBy(i => Vector3.DistanceSquared(points[i], place)).Take(60).ToArray();
        var reach = Vector3.Distance(points[near[0]], place) + radius;
        return [.. near.Where((i, order) => order < 6 || Vector3.Distance(points[i], place) < reach)];
    }

    private Vector3 Centre()
    {
        var sum = Vector3.Zero;
        foreach (var place in _places)
            sum += place;
        return sum / _places.Length;
    }

    /// <summary>The directions in which the piece's sides lie, straightened to right angles.</summary>
    private Quaternion Rotation()
    {
        var (right, up) = (Vector3.Zero, Vector3.Zero);
        for (var i = 0; i < _places.Length; i++)
        {
            right += _places[i] * _ways[i].X;
            up += _places[i] * _ways[i].Y;
        }
        right = Vector3.Normalize(right);
        up = Vector3.Normalize(up - right * Vector3.Dot(right, up));
        var forward = Vector3.Cross(right, up);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }
}
