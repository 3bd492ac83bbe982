using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// Which vertices of a body pull at each other, and how far each may leave its place. Made from the mesh alone, so that
/// any model can be soft.
public sealed class MeshConnections
{
    private MeshConnections(int[] starts, int[] neighbours, Vector3[] offsets, float[] distances, float[] staticity) =>
        (Starts, Neighbours, Offsets, Distances, Staticity) = (starts, neighbours, offsets, distances, staticity);

    /// Vertex v is connected to Neighbours[Starts[v] .. Starts[v + 1]].
    public int[] Starts { get; }
    public int[] Neighbours { get; }
    /// Rest vectors and distances to the neighbours.
    public Vector3[] Offsets { get; }
    public float[] Distances { get; }

    /// 0: free, 1: fixed to its rest position; values between limit how deep a vertex can be pushed in.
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
        var neighbours = sets.SelectMany(set => set).ToArray();
        var offsets = new Vector3[neighbours.Length];
        for (var i = 0; i < sets.Length; i++)
        {
            for (var k = starts[i]; k < starts[i + 1]; k++)
                offsets[k] = mesh.Positions[neighbours[k]] - mesh.Positions[i];
        }
        return new(starts, neighbours, offsets, [.. offsets.Select(offset => offset.Length())], [.. mesh.Positions.Select(staticity)]);

        void Connect(int a, int b)
        {
            sets[a].Add(b);
            sets[b].Add(a);
        }
    }
}
