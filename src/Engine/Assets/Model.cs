using System.Numerics;

namespace Engine;

/// <summary>One piece of a model with its place in the piece above it. A piece without a mesh says where other things go.</summary>
public sealed record ModelPart(string Name)
{
    public Vector3 Position { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;
    public Vector3 Scale { get; init; } = Vector3.One;
    public Mesh? Mesh { get; init; }
    public float Gloss { get; init; } = 0.3f;

    /// <summary>Light of its own, as in a material.</summary>
    public float Glow { get; init; }

    /// <summary>The vertex colours choose among the material's colours instead of being one.</summary>
    public bool IsMasked { get; init; }
    public IReadOnlyList<ModelPart> Children { get; init; } = [];
}

/// <summary>A baked model: named pieces that move by themselves.</summary>
public sealed class Model(IReadOnlyList<ModelPart> parts)
{
    /// <summary>With its share of the triangles.</summary>
    private const long BytesPerVertex = 90;

    public IReadOnlyList<ModelPart> Parts => parts;

    /// <summary>Roughly what its meshes take in memory.</summary>
    internal long Bytes => BytesOf(parts);

    public ModelPart? Find(string name) => Find(parts, name);

    /// <summary>New nodes, one for each piece, that show the model. They share its meshes: copy a mesh before writing to it.</summary>
    public Node Build(string name = "Model", bool castsShadow = true) => new(name, [.. parts.Select(part => Build(part, castsShadow))]);

    private static Node Build(ModelPart part, bool castsShadow)
    {
        var node = new Node(part.Name, [.. part.Children.Select(child => Build(child, castsShadow))]) { Position = part.Position, Rotation = part.Rotation, Scale = part.Scale };
        if (part.Mesh is { } mesh)
        {
            node.Add(new MeshRenderer
            {
                Mesh = mesh, Material = new Material(Shader.Clay) { Gloss = part.Gloss, Glow = part.Glow }, Weights = new float[mesh.Morphs.Count], CastsShadow = castsShadow,
            });
        }
        return node;
    }

    private static long BytesOf(IReadOnlyList<ModelPart> parts) => parts.Sum(part => BytesPerVertex * (part.Mesh?.Positions.Length ?? 0) + BytesOf(part.Children));

    private static ModelPart? Find(IReadOnlyList<ModelPart> parts, string name)
    {
        foreach (var part in parts)
        {
            if ((part.Name == name ? part : Find(part.Children, name)) is { } found)
                return found;
        }
        return null;
    }
}
