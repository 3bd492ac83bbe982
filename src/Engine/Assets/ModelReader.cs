using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;
using GltfMesh = SharpGLTF.Schema2.Mesh;
using GltfNode = SharpGLTF.Schema2.Node;

namespace Engine;

/// <summary>
/// Reads .glb files. They are right-handed and the game's world is left-handed, so x is negated and the triangle winding reversed: for each triangle abc,
/// (b - a) x (c - a) still points outwards.
/// </summary>
internal static class ModelReader
{
    public static Model Read(string file)
    {
        using var stream = File.OpenRead(file);
        var root = ModelRoot.ReadGLB(stream, ValidationMode.Skip);
        var scene = root.DefaultScene ?? root.LogicalScenes[0];
        return new Model([.. scene.VisualChildren.Select(Part)]);
    }

    private static ModelPart Part(GltfNode node)
    {
        var pose = node.LocalTransform.GetDecomposed();
        var material = node.Mesh?.Primitives[0].Material;
        return new ModelPart(node.Name ?? "")
        {
            Position = Mirror(pose.Translation),
            Rotation = new Quaternion(pose.Rotation.X, -pose.Rotation.Y, -pose.Rotation.Z, pose.Rotation.W),
            Scale = pose.Scale,
            Mesh = node.Mesh is null ? null : Mesh(node.Mesh),
            Gloss = (float?)material?.Extras?["gloss"] ?? 0.3f,
            Glow = (float?)material?.Extras?["glow"] ?? 0,
            IsMasked = (bool?)material?.Extras?["masked"] ?? false,
            Children = [.. node.VisualChildren.Select(Part)],
        };
    }

    private static Mesh Mesh(GltfMesh mesh)
    {
        if (mesh.Primitives.Count != 1)
            throw new InvalidDataException($"The mesh \"{mesh.Name}\" has {mesh.Primitives.Count} surfaces, it must have one");

        var surface = mesh.Primitives[0];
        var positions = Vectors(surface.GetVertexAccessor("POSITION")) ?? throw new InvalidDataException($"The mesh \"{mesh.Name}\" has no positions");
        var read = new Mesh
        {
            Name = mesh.Name ?? "",
            Positions = positions,
            Normals = Vectors(surface.GetVertexAccessor("NORMAL")) ?? throw new InvalidDataException($"The mesh \"{mesh.Name}\" has no normals"),
            Indices = Triangles(surface.IndexAccessor),
            Coarser = Coarser(surface),
            Colors = Copy(surface.GetVertexAccessor("COLOR_0")?.AsColorArray(), color => color),
            Occlusion = Copy(surface.GetVertexAccessor("_OCCLUSION")?.AsScalarArray(), light => light),
            TextureCoordinates = Copy(surface.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array(), place => place),
            Morphs = Morphs(mesh, surface, positions.Length),
        };
        return IsValid(read) ? read : throw new InvalidDataException($"The mesh \"{mesh.Name}\" is damaged");
    }

    /// <summary>Checks only the mesh data that rendering and soft-body simulation rely on. The glTF library's full validation would double the load time.</summary>
    private static bool IsValid(Mesh mesh)
    {
        var count = mesh.Positions.Length;
        return mesh.Coarser.Select(coarse => coarse.Indices).Append(mesh.Indices).All(indices => indices.Length % 3 == 0 && Array.TrueForAll(indices, index => (uint)index < (uint)count))
            && Array.TrueForAll(mesh.Positions, position => float.IsFinite(position.LengthSquared()))
            && mesh.Normals.Length == count
            && (mesh.Colors?.Length ?? count) == count
            && (mesh.Occlusion?.Length ?? count) == count
            && (mesh.TextureCoordinates?.Length ?? count) == count
            && mesh.Morphs.All(morph => morph.Positions.Length == count && (morph.Normals?.Length ?? count) == count);
    }

    private static CoarseTriangles[] Coarser(MeshPrimitive surface) => surface.Extras?["coarser"] is not JsonArray lists ? [] :
        [.. lists.Select(list => new CoarseTriangles((float)list!["error"]!, Triangles(surface.LogicalParent.LogicalParent.LogicalAccessors[(int)list["indices"]!])))];

    private static int[] Triangles(Accessor corners)
    {
        var indices = Copy(corners.AsIndicesArray(), corner => (int)corner)!;
        for (var i = 2; i < indices.Length; i += 3)
            (indices[i - 1], indices[i]) = (indices[i], indices[i - 1]);
        return indices;
    }

    private static MorphTarget[] Morphs(GltfMesh mesh, MeshPrimitive surface, int vertices)
    {
        var names = mesh.Extras?["targetNames"] as JsonArray;
        var morphs = new MorphTarget[surface.MorphTargetsCount];
        for (var i = 0; i < morphs.Length; i++)
        {
            var target = surface.GetMorphTargetAccessors(i);
            var name = i < names?.Count ? (string?)names[i] : null;
            morphs[i] = new MorphTarget(name ?? $"{i}", Vectors(target.GetValueOrDefault("POSITION")) ?? new Vector3[vertices], Vectors(target.GetValueOrDefault("NORMAL")));
        }
        return morphs;
    }

    private static Vector3[]? Vectors(Accessor? accessor) => Copy(accessor?.AsVector3Array(), Mirror);

    /// <summary>Converts a list to an array without temporary allocations, which would add up because models are most of the data that a scene loads.</summary>
    private static TResult[]? Copy<T, TResult>(IReadOnlyList<T>? values, Func<T, TResult> convert)
    {
        if (values is null)
            return null;
        var copy = new TResult[values.Count];
        for (var i = 0; i < copy.Length; i++)
            copy[i] = convert(values[i]);
        return copy;
    }

    private static Vector3 Mirror(Vector3 v) => v with { X = -v.X };
}
