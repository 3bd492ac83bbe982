using System.Numerics;
using System.Runtime.Intrinsics;

namespace Workshop.Clay;

/// <summary>A level of detail: fewer triangles over the same vertices, and their error against the full mesh in model units.</summary>
public sealed record CoarseMesh(float Error, int[] Triangles);

/// <summary>
/// Simplifies a mesh by edge collapse, smallest error first. The remaining vertices don't move, so a level of detail is only another index list, and morph targets
/// and soft bodies work with it unchanged.
/// </summary>
public sealed class Coarsener
{
    /// <summary>A collapse is rejected if the cosine of the angle between a triangle's old and new normal is this value or less.</summary>
    private const float MinNormalCosine = 0.3f;

    private const int MinTriangles = 20;

    private readonly Vector3[] _positions;
    private readonly float[][] _attributes;
    private readonly int[] _corners;
    private readonly HashSet<int>[] _trianglesAt;
    private readonly Quadric[] _quadrics;
    private readonly int[] _versions;
    private readonly PriorityQueue<(int From, int To, int Versions), double> _merges = new();
    // reused to avoid allocations in the inner loop
    private readonly HashSet<int> _neighbours = [];
    private readonly HashSet<int> _others = [];
    private int _triangleCount;
    private double _error;

    /// <summary>Builds the levels of detail, each with half the triangles of the previous one.</summary>
    public static IReadOnlyList<CoarseMesh> Coarsen(Mesh mesh, IReadOnlyList<Pose> poses)
    {
        var coarsener = new Coarsener(mesh, poses);
        var levels = new List<CoarseMesh>();
        while (coarsener.Halve() is { } coarser)
            levels.Add(coarser);
        return levels;
    }

    private Coarsener(Mesh mesh, IReadOnlyList<Pose> poses)
    {
        (_positions, _corners, _triangleCount) = (mesh.Positions, [.. mesh.Triangles], mesh.Triangles.Length / 3);
        _trianglesAt = [.. _positions.Select(_ => new HashSet<int>(8))];
        for (var i = 0; i < _corners.Length; i++)
            _trianglesAt[_corners[i]].Add(i / 3);

        var edge = MathF.Sqrt(Enumerable.Range(0, _triangleCount).Average(triangle => Area(triangle).Length()));
        _attributes = [.. Enumerable.Range(0, _positions.Length).Select(i => Attributes(mesh, poses, i, edge))];
        _quadrics = [.. _positions.Select(_ => new Quadric(_attributes[0].Length))];
        for (var triangle = 0; triangle < _triangleCount; triangle++)
            Measure(triangle);
        _versions = new int[_positions.Length];
        for (var i = 0; i < _positions.Length; i++)
            QueueMerges(i);
    }

    /// <summary>
    /// The vertex attributes to preserve: colour, occlusion, normal and morph offsets. The first three are scaled by a typical edge length, so that their errors are
    /// comparable with position errors. With these factors, smearing a colour over one edge counts as a larger error than moving the surface by one edge length.
    /// </summary>
    private static float[] Attributes(Mesh mesh, IReadOnlyList<Pose> poses, int i, float edge)
    {
        var (colour, shade, turn) = (6 * edge * mesh.Colours[i], 3 * edge * mesh.Occlusion[i], 1.5f * edge * mesh.Normals[i]);
        var offsets = poses.Select(pose => pose.Offset(mesh.Positions[i])).SelectMany(offset => new[] { offset.X, offset.Y, offset.Z });
        return [colour.X, colour.Y, colour.Z, shade, turn.X, turn.Y, turn.Z, .. offsets];
    }

    private void Measure(int triangle)
    {
        var (a, b, c) = Corners(triangle);
        var area = Area(triangle);
        var size = area.Length();
        if (size == 0)
            return;
        var normal = area / size;
        var quadric = new Quadric(_attributes[a].Length);
        quadric.AddPlane(normal, _positions[a], size);
        // gradients of the barycentric coordinates of corners b and c
        var (towardsB, towardsC) = (Vector3.Cross(normal, _positions[a] - _positions[c]) / size, Vector3.Cross(normal, _positions[b] - _positions[a]) / size);
        for (var k = 0; k < _attributes[a].Length; k++)
        {
            var slope = towardsB * (_attributes[b][k] - _attributes[a][k]) + towardsC * (_attributes[c][k] - _attributes[a][k]);
            quadric.AddAttribute(k, slope, _attributes[a][k] - Vector3.Dot(slope, _positions[a]), size);
        }
        foreach (var corner in (ReadOnlySpan<int>)[a, b, c])
            _quadrics[corner].Add(quadric);
    }

    /// <summary>Halves the triangle count, or returns null if the mesh cannot be reduced that far.</summary>
    private CoarseMesh? Halve()
    {
        var goal = _triangleCount / 2;
        if (goal < MinTriangles)
            return null;
        while (_triangleCount > goal)
        {
            if (!_merges.TryDequeue(out var merge, out var error))
                return null;
            var (from, to, versions) = merge;
            if (versions != _versions[from] + _versions[to] || !MayMerge(from, to))
                continue;
            _error = Math.Max(_error, error);
            Merge(from, to);
        }
        return new((float)Math.Sqrt(_error), [.. _trianglesAt.SelectMany(triangles => triangles).Distinct().Order().SelectMany(triangle => _corners[(3 * triangle)..(3 * triangle + 3)])]);
    }

    private void QueueMerges(int vertex)
    {
        FindNeighbours(vertex, _neighbours);
        foreach (var neighbour in _neighbours)
        {
            QueueMerge(vertex, neighbour);
            QueueMerge(neighbour, vertex);
        }

        void QueueMerge(int from, int to) => _merges.Enqueue((from, to, _versions[from] + _versions[to]), _quadrics[from].At(_positions[to], _attributes[to]));
    }

    /// <summary>Whether a collapse keeps the surface closed and flips no triangle.</summary>
    private bool MayMerge(int from, int to)
    {
        FindNeighbours(from, _neighbours);
        FindNeighbours(to, _others);
        _neighbours.IntersectWith(_others);
        if (_neighbours.Count != 2)
            return false;
        foreach (var triangle in _trianglesAt[from])
        {
            if (_trianglesAt[to].Contains(triangle))
                continue;
            var (before, after) = (Area(triangle), Area(triangle, from, to));
            if (Vector3.Dot(before, after) <= MinNormalCosine * before.Length() * after.Length())
                return false;
        }
        return true;
    }

    private void Merge(int from, int to)
    {
        foreach (var triangle in _trianglesAt[from])
        {
            if (!_trianglesAt[to].Add(triangle))
            {
                var (a, b, c) = Corners(triangle);
                foreach (var corner in (ReadOnlySpan<int>)[a, b, c])
                {
                    if (corner != from)
                        _trianglesAt[corner].Remove(triangle);
                }
                _triangleCount--;
            }
            _corners.AsSpan(3 * triangle, 3).Replace(from, to);
        }
        _trianglesAt[from].Clear();
        _quadrics[to].Add(_quadrics[from]);
        _versions[from]++;
        _versions[to]++;
        QueueMerges(to);
    }

    private (int A, int B, int C) Corners(int triangle) => (_corners[3 * triangle], _corners[3 * triangle + 1], _corners[3 * triangle + 2]);

    private void FindNeighbours(int vertex, HashSet<int> neighbours)
    {
        neighbours.Clear();
        foreach (var triangle in _trianglesAt[vertex])
            for (var i = 3 * triangle; i < 3 * triangle + 3; i++)
                neighbours.Add(_corners[i]);
        neighbours.Remove(vertex);
    }

    /// <summary>The triangle's normal, scaled to twice its area. Optionally one corner is replaced by another vertex.</summary>
    private Vector3 Area(int triangle, int corner = -1, int at = -1)
    {
        var (a, b, c) = Corners(triangle);
        var (first, second, third) = (Place(a), Place(b), Place(c));
        return Vector3.Cross(second - first, third - first);

        Vector3 Place(int vertex) => _positions[vertex == corner ? at : vertex];
    }

    /// <summary>
    /// An error quadric: the sum of squared distances of a vertex from the planes and attribute values of many triangles. It is stored as one polynomial, so the
    /// time to evaluate it doesn't depend on the number of triangles.
    /// </summary>
    private sealed class Quadric(int attributes)
    {
        // a 4 x 4 matrix over (x, y, z, 1), then one row per attribute
        private readonly Vector256<double>[] _rows = new Vector256<double>[4 + attributes];
        private double _weight;

        public void AddPlane(Vector3 normal, Vector3 point, double weight)
        {
            AddSquare(Row(normal, -Vector3.Dot(normal, point)), weight);
            _weight += weight;
        }

        public void AddAttribute(int attribute, Vector3 slope, float atOrigin, double weight)
        {
            var row = Row(slope, atOrigin);
            AddSquare(row, weight);
            _rows[4 + attribute] += row * weight;
        }

        public void Add(Quadric others)
        {
            for (var i = 0; i < _rows.Length; i++)
                _rows[i] += others._rows[i];
            _weight += others._weight;
        }

        /// <summary>The mean squared error of a vertex with this position and these attributes.</summary>
        public double At(Vector3 place, float[] attributes)
        {
            var at = Row(place, 1);
            var sum = 0.0;
            for (var i = 0; i < 4; i++)
                sum += at[i] * Vector256.Dot(_rows[i], at);
            for (var k = 0; k < attributes.Length; k++)
                sum += attributes[k] * (attributes[k] * _weight - 2 * Vector256.Dot(_rows[4 + k], at));
            return sum > 0 ? sum / _weight : 0; // rounding may make the sum slightly negative
        }

        private void AddSquare(Vector256<double> row, double weight)
        {
            for (var i = 0; i < 4; i++)
                _rows[i] += row * (row[i] * weight);
        }

        private static Vector256<double> Row(Vector3 v, float last) => Vector256.Create(v.X, v.Y, v.Z, (double)last);
    }
}
