using System.Numerics;
using System.Runtime.Intrinsics;

namespace Workshop.Clay;

/// <summary>Fewer triangles between some of a skin's vertices, and by how much they miss the fine surface.</summary>
public sealed record CoarseSkin(float Error, int[] Triangles);

/// <summary>
/// Merges neighbouring vertices of a skin, those first that nobody will miss. What stays keeps its place, so a coarser
/// skin is only another list of triangles, and poses and soft bodies need to know nothing of it.
/// </summary>
public sealed class Coarsener
{
    /// <summary>The cosine of how far a triangle may turn when one of its corners goes elsewhere.</summary>
    private const float LeastTurn = 0.3f;

    private const int FewestTriangles = 20;

    private readonly Vector3[] _places;
    private readonly float[][] _traits;
    private readonly int[] _corners;
    private readonly HashSet<int>[] _trianglesAt;
    private readonly Misses[] _misses;
    private readonly int[] _changes;
    private readonly PriorityQueue<(int From, int To, int Changes), double> _merges = new();
    // asked for a million times, so always the same two
    private readonly HashSet<int> _neighbours = [];
    private readonly HashSet<int> _others = [];
    private int _left;
    private double _error;

    /// <summary>Each skin has half the triangles of the one before.</summary>
    public static IReadOnlyList<CoarseSkin> Coarsen(Mesh skin, IReadOnlyList<Pose> poses)
    {
        var coarsener = new Coarsener(skin, poses);
        var skins = new List<CoarseSkin>();
        while (coarsener.Halve() is { } coarser)
            skins.Add(coarser);
        return skins;
    }

    private Coarsener(Mesh skin, IReadOnlyList<Pose> poses)
    {
        (_places, _corners, _left) = (skin.Positions, [.. skin.Triangles], skin.Triangles.Length / 3);
        _trianglesAt = [.. _places.Select(_ => new HashSet<int>(8))];
        for (var i = 0; i < _corners.Length; i++)
            _trianglesAt[_corners[i]].Add(i / 3);

        var edge = MathF.Sqrt(Enumerable.Range(0, _left).Average(triangle => Area(triangle).Length()));
        _traits = [.. Enumerable.Range(0, _places.Length).Select(i => Traits(skin, poses, i, edge))];
        _misses = [.. _places.Select(_ => new Misses(_traits[0].Length))];
        for (var triangle = 0; triangle < _left; triangle++)
            Measure(triangle);
        _changes = new int[_places.Length];
        for (var i = 0; i < _places.Length; i++)
            Suggest(i);
    }

    /// <summary>What else must stay right, in lengths: a colour that spreads by one edge is worse than a place that is wrong by it.</summary>
    private static float[] Traits(Mesh skin, IReadOnlyList<Pose> poses, int i, float edge)
    {
        var (colour, shade, turn) = (6 * edge * skin.Colours[i], 3 * edge * skin.Occlusion[i], 1.5f * edge * skin.Normals[i]);
        var ways = poses.Select(pose => pose.Way(skin.Positions[i])).SelectMany(way => new[] { way.X, way.Y, way.Z });
        return [colour.X, colour.Y, colour.Z, shade, turn.X, turn.Y, turn.Z, .. ways];
    }

    private void Measure(int triangle)
    {
        var (a, b, c) = Corners(triangle);
        var area = Area(triangle);
        var size = area.Length();
        if (size == 0)
            return;
        var normal = area / size;
        var misses = new Misses(_traits[a].Length);
        misses.AddPlane(normal, _places[a], size);
        // how a value grows along the triangle that is 1 at one corner and 0 at the others
        var (towardsB, towardsC) = (Vector3.Cross(normal, _places[a] - _places[c]) / size, Vector3.Cross(normal, _places[b] - _places[a]) / size);
        for (var k = 0; k < _traits[a].Length; k++)
        {
            var slope = towardsB * (_traits[b][k] - _traits[a][k]) + towardsC * (_traits[c][k] - _traits[a][k]);
            misses.AddTrait(k, slope, _traits[a][k] - Vector3.Dot(slope, _places[a]), size);
        }
        foreach (var corner in (ReadOnlySpan<int>)[a, b, c])
            _misses[corner].Add(misses);
    }

    /// <summary>Null when nothing can be spared any more.</summary>
    private CoarseSkin? Halve()
    {
        var goal = _left / 2;
        if (goal < FewestTriangles)
            return null;
        while (_left > goal)
        {
            if (!_merges.TryDequeue(out var merge, out var error))
                return null;
            var (from, to, changes) = merge;
            if (changes != _changes[from] + _changes[to] || !MayMerge(from, to))
                continue;
            _error = Math.Max(_error, error);
            Merge(from, to);
        }
        return new((float)Math.Sqrt(_error), [.. _trianglesAt.SelectMany(triangles => triangles).Distinct().Order().SelectMany(triangle => _corners[(3 * triangle)..(3 * triangle + 3)])]);
    }

    private void Suggest(int vertex)
    {
        FindNeighbours(vertex, _neighbours);
        foreach (var neighbour in _neighbours)
        {
            Suggest(vertex, neighbour);
            Suggest(neighbour, vertex);
        }

        void Suggest(int from, int to) => _merges.Enqueue((from, to, _changes[from] + _changes[to]), _misses[from].At(_places[to], _traits[to]));
    }

    /// <summary>The surface must stay closed, and no triangle may fold over.</summary>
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
            if (Vector3.Dot(before, after) <= LeastTurn * before.Length() * after.Length())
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
                _left--;
            }
            _corners.AsSpan(3 * triangle, 3).Replace(from, to);
        }
        _trianglesAt[from].Clear();
        _misses[to].Add(_misses[from]);
        _changes[from]++;
        _changes[to]++;
        Suggest(to);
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

    /// <summary>Twice the triangle's area, along its normal; one corner may stand where another vertex does.</summary>
    private Vector3 Area(int triangle, int corner = -1, int at = -1)
    {
        var (a, b, c) = Corners(triangle);
        var (first, second, third) = (Place(a), Place(b), Place(c));
        return Vector3.Cross(second - first, third - first);

        Vector3 Place(int vertex) => _places[vertex == corner ? at : vertex];
    }

    /// <summary>
    /// How far a vertex is from the planes of many triangles, and its traits from what those triangles had there.
    /// The sum of all squares is kept as one polynomial, so it costs the same for one triangle as for a thousand.
    /// </summary>
    private sealed class Misses(int traits)
    {
        // four rows for the products of (x, y, z, 1) with itself, then one row for each trait
        private readonly Vector256<double>[] _rows = new Vector256<double>[4 + traits];
        private double _weight;

        public void AddPlane(Vector3 normal, Vector3 point, double weight)
        {
            AddSquare(Row(normal, -Vector3.Dot(normal, point)), weight);
            _weight += weight;
        }

        public void AddTrait(int trait, Vector3 slope, float atOrigin, double weight)
        {
            var row = Row(slope, atOrigin);
            AddSquare(row, weight);
            _rows[4 + trait] += row * weight;
        }

        public void Add(Misses others)
        {
            for (var i = 0; i < _rows.Length; i++)
                _rows[i] += others._rows[i];
            _weight += others._weight;
        }

        /// <summary>The mean square for a vertex at this place.</summary>
        public double At(Vector3 place, float[] traits)
        {
            var at = Row(place, 1);
            var sum = 0.0;
            for (var i = 0; i < 4; i++)
                sum += at[i] * Vector256.Dot(_rows[i], at);
            for (var k = 0; k < traits.Length; k++)
                sum += traits[k] * (traits[k] * _weight - 2 * Vector256.Dot(_rows[4 + k], at));
            return sum > 0 ? sum / _weight : 0; // rounding may leave less than nothing
        }

        private void AddSquare(Vector256<double> row, double weight)
        {
            for (var i = 0; i < 4; i++)
                _rows[i] += row * (row[i] * weight);
        }

        private static Vector256<double> Row(Vector3 v, float last) => Vector256.Create(v.X, v.Y, v.Z, (double)last);
    }
}
