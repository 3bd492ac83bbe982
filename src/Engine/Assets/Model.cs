using System.Numerics;

namespace Engine;

/// <summary>One part of a model, with its transform relative to its parent. A part without a mesh groups its children or marks an attachment point.</summary>
public sealed record ModelPart(string Name)
{
    public Vector3 Position { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;
    public Vector3 Scale { get; init; } = Vector3.One;
    public Mesh? Mesh { get; init; }
    public float Gloss { get; init; } = 0.3f;

    /// <summary>Emission from 0 to 1; see <see cref="Material.Glow"/>.</summary>
    public float Glow { get; init; }

    /// <summary>True if the vertex colours are a mask that selects among the material's colours.</summary>
    public bool IsMasked { get; init; }
    public IReadOnlyList<ModelPart> Children { get; init; } = [];
}

/// <summary>A baked model: a tree of named parts that can be moved separately.</summary>
public sealed class Model(IReadOnlyList<ModelPart> parts)
{
    /// <summary>Estimated size of a vertex, including its share of the index data.</summary>
    private const long BytesPerVertex = 90;

    public IReadOnlyList<ModelPart> Parts => parts;

    /// <summary>Approximate memory use of the meshes.</summary>
    internal long Bytes => BytesOf(parts);

    public ModelPart? Find(string name) => Find(parts, name);

    /// <summary>Instantiates the model as one node per part. The nodes share the model's meshes, so copy a mesh before modifying it.</summary>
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
