using System.Numerics;

namespace Workshop.Clay;

/// <summary>
/// Turns a shape into triangles with surface nets: one vertex for every grid cell that the surface crosses,
/// one quad for every grid edge that it crosses. The vertices then spread evenly and slide onto the true surface.
/// </summary>
public sealed class Mesher
{
    /// <summary>Cells per side of a block. A block far from the surface is skipped after one sample at its centre.</summary>
    private const int Block = 6;
    private const int SpreadingRounds = 6;

    private readonly Shape _shape;
    private readonly Func<Vector3, Vector3> _warp;
    private readonly Vector3 _low;
    private readonly Vector3 _cell;
    private readonly float _finest;
    private readonly int _width, _height, _depth;
    private readonly float[] _distances;
    private readonly int[] _vertexOfCell;
    private readonly List<Vector3> _positions = [];
    private readonly List<int> _triangles = [];

    /// <param name="shape">The shape to mesh.</param>
    /// <param name="cell">Edge lengths of the grid cells, and roughly those of the triangles. Flat shapes such as walls can use long cells.</param>
    /// <param name="surroundings">The shape that casts ambient occlusion; by default the meshed shape itself.</param>
    /// <param name="occlusionReach">Range of the ambient occlusion, in model units.</param>
    /// <param name="warp">Maps grid points to model space, to make some cells smaller than others.</param>
    public static Mesh Mesh(Shape shape, Vector3 cell, Shape? surroundings = null, float occlusionReach = 1, Func<Vector3, Vector3>? warp = null)
    {
        var mesher = new Mesher(shape, cell, warp ?? (point => point));
        mesher.Sample();
        for (var z = 0; z < mesher._depth - 1; z++)
        {
            mesher.PlaceVertices(z);
            if (z > 0)
                mesher.Connect(z);
        }
        if (mesher._triangles.Count == 0)
            throw new InvalidOperationException("a shape is empty");
        if (!Clay.Mesh.IsClosed(mesher._triangles))
            throw new InvalidOperationException("the mesh is not closed: a shape exceeds its bounds or is thinner than its cells");
        return mesher.Finish(surroundings ?? shape, occlusionReach);
    }

    /// <summary>Whether a lump's shape has no volume, for example because a subtraction removed all of it.</summary>
    public static bool IsEmpty(Lump lump)
    {
        var mesher = new Mesher(lump.Shape, lump.Cell, lump.Warp ?? (point => point));
        mesher.Sample();
        return !Array.Exists(mesher._distances, distance => distance < 0);
    }

    private Mesher(Shape shape, Vector3 cell, Func<Vector3, Vector3> warp)
    {
        (_shape, _cell, _warp) = (shape, cell, warp);
        _finest = Math.Min(cell.X, Math.Min(cell.Y, cell.Z));
        _low = shape.Bounds.Low - 2.5f * cell;
        var size = (shape.Bounds.High + 2.5f * cell - _low) / cell;
        (_width, _height, _depth) = (Points(size.X), Points(size.Y), Points(size.Z));
        _distances = new float[_width * _height * _depth];
        _vertexOfCell = new int[2 * _width * _height];

        int Points(float cells) => ((int)MathF.Ceiling(cells) + Block) / Block * Block + 1;
    }

    private int Index(int x, int y, int z) => (z * _height + y) * _width + x;

    /// <summary>A cell's index in the vertex table, which holds only two z slices of the grid: the one being meshed and the one before it.</summary>
    private int Cell(int x, int y, int z) => Index(x, y, z & 1);

    private Vector3 Point(float x, float y, float z) => _warp(_low + new Vector3(x, y, z) * _cell);

    private void Sample()
    {
        Parallel.For(0, (_depth + Block - 1) / Block, slab =>
        {
            for (var y = 0; y < _height; y += Block)
                for (var x = 0; x < _width; x += Block)
                    SampleBlock(x, y, slab * Block);
        });
    }

    private void SampleBlock(int left, int bottom, int back)
    {
        var half = (Block - 1) / 2f;
        var middle = _shape.At(Point(left + half, bottom + half, back + half)).Distance;
        var isFar = Math.Abs(middle) > (middle > 0 ? 1.5f : 2.5f) * Block * _cell.Length() * 0.6f;
        for (var z = back; z < Math.Min(back + Block, _depth); z++)
            for (var y = bottom; y < Math.Min(bottom + Block, _height); y++)
                for (var x = left; x < Math.Min(left + Block, _width); x++)
                    _distances[Index(x, y, z)] = isFar ? middle : _shape.At(Point(x, y, z)).Distance;
    }

    /// <summary>Creates a vertex for each cell of one slice that the surface crosses.</summary>
    private void PlaceVertices(int z)
    {
        Span<float> corners = stackalloc float[8];
        for (var y = 0; y < _height - 1; y++)
            for (var x = 0; x < _width - 1; x++)
            {
                var inside = 0;
                for (var corner = 0; corner < 8; corner++)
                {
                    corners[corner] = _distances[Index(x + (corner & 1), y + (corner >> 1 & 1), z + (corner >> 2))];
                    inside += corners[corner] < 0 ? 1 : 0;
                }
                if (inside is 0 or 8)
                    continue;
                var middle = MiddleOfCrossings(corners);
                _vertexOfCell[Cell(x, y, z)] = _positions.Count;
                _positions.Add(Point(x + middle.X, y + middle.Y, z + middle.Z));
            }
    }

    private static Vector3 MiddleOfCrossings(ReadOnlySpan<float> corners)
    {
        var (sum, count) = (Vector3.Zero, 0);
        for (var from = 0; from < 8; from++)
            for (var axis = 1; axis < 8; axis <<= 1)
            {
                var to = from | axis;
                if (to == from || corners[from] < 0 == corners[to] < 0)
                    continue;
                sum += Vector3.Lerp(Corner(from), Corner(to), corners[from] / (corners[from] - corners[to]));
                count++;
            }
        return sum / count;

        static Vector3 Corner(int corner) => new(corner & 1, corner >> 1 & 1, corner >> 2);
    }

    /// <summary>Creates the quads within one slice and between it and the previous slice.</summary>
    private void Connect(int z)
    {
        for (var y = 1; y < _height - 1; y++)
            for (var x = 1; x < _width - 1; x++)
            {
                var inside = _distances[Index(x, y, z)] < 0;
                if (inside != _distances[Index(x + 1, y, z)] < 0)
                    AddQuad(inside, Cell(x, y - 1, z - 1), Cell(x, y, z - 1), Cell(x, y, z), Cell(x, y - 1, z));
                if (inside != _distances[Index(x, y + 1, z)] < 0)
                    AddQuad(inside, Cell(x - 1, y, z - 1), Cell(x - 1, y, z), Cell(x, y, z), Cell(x, y, z - 1));
                if (inside != _distances[Index(x, y, z + 1)] < 0)
                    AddQuad(inside, Cell(x - 1, y - 1, z), Cell(x, y - 1, z), Cell(x, y, z), Cell(x - 1, y, z));
            }
    }

    /// <summary>Splits the quad along its shorter diagonal, which follows a curved surface better.</summary>
    private void AddQuad(bool facesForward, int cellA, int cellB, int cellC, int cellD)
    {
        var (a, b, c, d) = (_vertexOfCell[cellA], _vertexOfCell[cellB], _vertexOfCell[cellC], _vertexOfCell[cellD]);
        if (!facesForward)
            (b, d) = (d, b);
        if (Vector3.DistanceSquared(_positions[a], _positions[c]) <= Vector3.DistanceSquared(_positions[b], _positions[d]))
            _triangles.AddRange([a, b, c, a, c, d]);
        else
            _triangles.AddRange([a, b, d, b, c, d]);
    }

    private Mesh Finish(Shape surroundings, float occlusionReach)
    {
        var positions = Spread();
        var normals = new Vector3[positions.Length];
        var colours = new Vector4[positions.Length];
        var occlusion = new float[positions.Length];
        Parallel.For(0, positions.Length, i =>
        {
            normals[i] = _shape.Normal(positions[i], _finest * 0.15f);
            colours[i] = _shape.At(positions[i]).Colour;
            occlusion[i] = AmbientOcclusion(surroundings, positions[i], normals[i], occlusionReach);
        });
        return new Mesh(positions, normals, colours, occlusion, [.. _triangles]);
    }

    private Vector3[] Spread()
    {
        var neighbours = Neighbours();
        var positions = _positions.ToArray();
        var next = new Vector3[positions.Length];
        for (var round = 0; round < SpreadingRounds; round++)
        {
            Parallel.For(0, positions.Length, i =>
            {
                var middle = Vector3.Zero;
                foreach (var neighbour in neighbours[i])
                    middle += positions[neighbour];
                var point = Vector3.Lerp(positions[i], middle / neighbours[i].Count, 0.5f);
                point -= _shape.Normal(point, _finest * 0.1f) * Math.Clamp(_shape.At(point).Distance, -_finest, _finest);
                next[i] = point;
            });
            (positions, next) = (next, positions);
        }
        return positions;
    }

    private List<int>[] Neighbours()
    {
        var neighbours = new List<int>[_positions.Count];
        for (var i = 0; i < neighbours.Length; i++)
            neighbours[i] = new List<int>(8);
        for (var i = 0; i < _triangles.Count; i++)
        {
            var (from, to) = (_triangles[i], _triangles[i % 3 == 2 ? i - 2 : i + 1]);
            neighbours[from].Add(to); // a closed mesh has each edge in both directions, so every neighbour is added once
        }
        return neighbours;
    }

    /// <summary>
    /// Ambient occlusion at a surface point: 1 in the open, less in corners. Takes five samples along the normal; a sample is occluded if any surface is closer to
    /// it than <paramref name="point"/> is.
    /// </summary>
    private static float AmbientOcclusion(Shape surroundings, Vector3 point, Vector3 normal, float reach)
    {
        var (blocked, weight) = (0f, 1f);
        for (var step = 1; step <= 5; step++)
        {
            var height = reach * (0.025f + 0.039f * step * step);
            blocked += weight * Math.Max(0, height - surroundings.At(point + normal * height).Distance) / reach;
            weight *= 0.55f;
        }
        return Math.Clamp(1 - 1.15f * blocked, 0.25f, 1);
    }
}
