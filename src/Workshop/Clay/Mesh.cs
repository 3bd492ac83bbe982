using System.Numerics;

namespace Workshop.Clay;

/// <summary>A closed triangle mesh, in which neighbouring triangles share their vertices.</summary>
public sealed record Mesh(Vector3[] Positions, Vector3[] Normals, Vector4[] Colours, float[] Occlusion, int[] Triangles)
{
    /// <summary>Concatenates meshes without merging vertices, so that their colours meet in a sharp line.</summary>
    public static Mesh Combine(IReadOnlyList<Mesh> meshes)
    {
        if (meshes.Count == 1)
            return meshes[0];
        var triangles = new List<int>();
        var first = 0;
        foreach (var mesh in meshes)
        {
            triangles.AddRange(mesh.Triangles.Select(i => i + first));
            first += mesh.Positions.Length;
        }
        return new Mesh([.. meshes.SelectMany(m => m.Positions)], [.. meshes.SelectMany(m => m.Normals)], [.. meshes.SelectMany(m => m.Colours)],
            [.. meshes.SelectMany(m => m.Occlusion)], [.. triangles]);
    }

    /// <summary>Whether the mesh has no holes: every edge is used equally often in both directions.</summary>
    public static bool IsClosed(IReadOnlyList<int> triangles)
    {
        var open = new Dictionary<(int, int), int>();
        for (var i = 0; i < triangles.Count; i += 3)
            for (var side = 0; side < 3; side++)
            {
                var (from, to) = (triangles[i + side], triangles[i + (side + 1) % 3]);
                var (edge, walk) = from < to ? ((from, to), 1) : ((to, from), -1);
                open[edge] = open.GetValueOrDefault(edge) + walk;
            }
        return open.Values.All(balance => balance == 0);
    }
}
