using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>
/// Which vertices of a body pull at each other, and how far each may leave its place. Made from the mesh alone, so that
/// any model can be soft.
/// </summary>
public sealed class MeshConnections
{
    private MeshConnections(int[] starts, int[] neighbours, float[] staticity) =>
        (Starts, Neighbours, Staticity) = (starts, neighbours, staticity);

    /// <summary>Vertex v is connected to Neighbours[Starts[v] .. Starts[v + 1]].</summary>
    public int[] Starts { get; }
    public int[] Neighbours { get; }

    /// <summary>0: free, 1: fixed to its rest position; values between hold a vertex back.</summary>
    public float[] Staticity { get; }

    public ReadOnlySpan<int> Of(int vertex) => Neighbours.AsSpan(Starts[vertex]..Starts[vertex + 1]);

    public static MeshConnections From(Mesh mesh, Func<Vector3, float> staticity)
    {
        var sets = new SortedSet<int>[mesh.Positions.Length];
        for (var i = 0; i < sets.Length; i++)
            sets[i] = [];
        for (var t = 0; t < mesh.Indices.Length; t += 3)
        {
            Connect(mesh.Indices[t], mesh.Indices[t + 1]);
            Connect(mesh.Indices[t + 1], mesh.Indices[t + 2]);
            Connect(mesh.Indices[t + 2], mesh.Indices[t]);
        }

        var starts = new int[sets.Length + 1];
        for (var i = 0; i < sets.Length; i++)
            starts[i + 1] = starts[i] + sets[i].Count;
        return new(starts, [.. sets.SelectMany(set => set)], [.. mesh.Positions.Select(staticity)]);

        void Connect(int a, int b)
        {
            sets[a].Add(b);
            sets[b].Add(a);
        }
    }
}
