using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>The vertex adjacency of a soft body, and how fixed each vertex is.</summary>
public sealed class MeshConnections
{
    private MeshConnections(int[] starts, int[] neighbours, float[] staticity) =>
        (Starts, Neighbours, Staticity) = (starts, neighbours, staticity);

    /// <summary>Vertex v is connected to Neighbours[Starts[v] .. Starts[v + 1]].</summary>
    public int[] Starts { get; }
    public int[] Neighbours { get; }

    /// <summary>Per vertex, from 0 (free) to 1 (fixed to its rest position).</summary>
    public float[] Staticity { get; }

    public ReadOnlySpan<int> Of(int vertex) => Neighbours.AsSpan(Starts[vertex]..Starts[vertex + 1]);

    public static MeshConnections From(Mesh mesh, Func<Vector3, float> staticity)
    {
        // each edge in both directions: the vertex in the upper 32 bits, its neighbour in the lower
        var edges = new long[2 * mesh.Indices.Length];
        for (var i = 0; i < mesh.Indices.Length; i++)
        {
            long a = mesh.Indices[i], b = mesh.Indices[i % 3 == 2 ? i - 2 : i + 1];
            (edges[2 * i], edges[2 * i + 1]) = (a << 32 | b, b << 32 | a);
        }
        Array.Sort(edges);

        var (starts, neighbours) = (new int[mesh.Positions.Length + 1], new List<int>(edges.Length / 2));
        for (int vertex = 0, i = 0; vertex < mesh.Positions.Length; vertex++)
        {
            for (; i < edges.Length && edges[i] >> 32 == vertex; i++)
            {
                // skip duplicates: two triangles share each edge
                if (i == 0 || edges[i] != edges[i - 1])
                    neighbours.Add((int)edges[i]);
            }
            starts[vertex + 1] = neighbours.Count;
        }
        return new(starts, [.. neighbours], [.. mesh.Positions.Select(staticity)]);
    }
}
