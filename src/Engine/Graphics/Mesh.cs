using System.Numerics;

namespace Engine;

/// One way in which a mesh can change its shape; the weight comes from whoever shows it.
public sealed record MorphTarget(string Name, Vector3[] Positions, Vector3[]? Normals = null);

/// A surface of triangles. Code may write the arrays at any time and then call Changed.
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

    /// A copy whose positions, normals and colours can be written without touching the asset.
    public Mesh Copy() => new()
    {
        Name = Name, Positions = [.. Positions], Normals = [.. Normals], Indices = Indices, Colors = Colors is null ? null : [.. Colors],
        Occlusion = Occlusion, TextureCoordinates = TextureCoordinates, Tangents = Tangents is null ? null : [.. Tangents], Morphs = Morphs,
    };
}
