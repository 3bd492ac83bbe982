using System.Numerics;

namespace Engine;

/// One way in which a mesh can change its shape; the weight comes from whoever shows it.
public sealed record MorphTarget(string Name, Vector3[] Positions, Vector3[]? Normals = null);

/// A surface of triangles; (b - a) x (c - a) points outwards. Code may write the arrays at any time and then call Changed.
public sealed class Mesh
{
    public string Name { get; init; } = "";
    public required Vector3[] Positions { get; init; }
    public required Vector3[] Normals { get; init; }
    public required int[] Indices { get; init; }

    /// Colour, or a mask that the material interprets. The alpha is free for the game.
    public Vector4[]? Colors { get; init; }
    /// How much ambient light reaches each vertex, from 0 to 1.
    public float[]? Occlusion { get; init; }
    public Vector2[]? TextureCoordinates { get; init; }
    public Vector4[]? Tangents { get; init; }
    public IReadOnlyList<MorphTarget> Morphs { get; init; } = [];

    /// Renderers upload the arrays again when this has grown.
    public int Version { get; private set; }

    public void Changed() => Version++;

    public int MorphIndex(string name)
    {
        for (var i = 0; i < Morphs.Count; i++)
        {
            if (Morphs[i].Name == name)
                return i;
        }
        return -1;
    }

    /// The shape with its morphs at these weights, written into arrays of the caller's.
    public void Pose(ReadOnlySpan<float> weights, Vector3[] positions, Vector3[] normals)
    {
        Positions.CopyTo(positions, 0);
        Normals.CopyTo(normals, 0);
        var hasAllNormals = true;
        for (var i = 0; i < weights.Length && i < Morphs.Count; i++)
        {
            if (weights[i] == 0)
                continue;
            Add(positions, Morphs[i].Positions, weights[i]);
            if (Morphs[i].Normals is { } turned)
                Add(normals, turned, weights[i]);
            else
                hasAllNormals = false;
        }
        if (!hasAllNormals)
            FindNormals(positions, normals);
    }

    private static void Add(Vector3[] sum, Vector3[] ways, float weight)
    {
        for (var i = 0; i < sum.Length; i++)
            sum[i] += ways[i] * weight;
    }

    private void FindNormals(Vector3[] positions, Vector3[] normals)
    {
        Array.Clear(normals);
        for (var i = 0; i < Indices.Length; i += 3)
        {
            var (a, b, c) = (Indices[i], Indices[i + 1], Indices[i + 2]);
            var normal = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }
        for (var i = 0; i < normals.Length; i++)
            normals[i] = Vector3.Normalize(normals[i]);
    }

    /// A copy whose positions, normals and colours can be written without touching the asset.
    public Mesh Copy() => new()
    {
        Name = Name, Positions = [.. Positions], Normals = [.. Normals], Indices = Indices, Colors = Colors is null ? null : [.. Colors],
        Occlusion = Occlusion, TextureCoordinates = TextureCoordinates, Tangents = Tangents is null ? null : [.. Tangents], Morphs = Morphs,
    };
}
