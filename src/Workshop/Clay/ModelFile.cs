using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Workshop.Clay;

/// <summary>
/// Writes a model as a standard .glb file: right-handed, facing +Z, with +X to the right when seen from the front. The game is left-handed and mirrors x on load.
/// Besides position, normal and colour, a vertex has _OCCLUSION (1 in the open, less in corners) and TEXCOORD_0, a planar projection from the front that needs no
/// seams. Levels of detail are stored as extra index lists.
/// </summary>
public static class ModelFile
{
    public static void Write(Model model, string file)
    {
        var meshes = model.Meshes();
        var coarser = model.Parts.Zip(meshes).AsParallel().AsOrdered().Select(p => Coarsener.Coarsen(p.Second, p.First.Poses)).ToList();
        var root = ModelRoot.CreateModel();
        var scene = root.UseScene(0);
        var nodes = new Dictionary<string, (Node Node, Vector3 Place)>();
        var frame = FrontOf(meshes);
        foreach (var (part, mesh, coarse) in model.Parts.Zip(meshes, coarser))
        {
            var node = Add(part.Name, part.Pivot, part.Parent);
            node.Mesh = Write(root, part, mesh, coarse, frame);
        }
        foreach (var (name, place) in model.Anchors)
            Add(name, place, null);
        root.SaveGLB(file);

        Node Add(string name, Vector3 place, string? parent)
        {
            var (holder, origin) = parent is null ? default : nodes.TryGetValue(parent, out var found) ? found
                : throw new InvalidOperationException($"\"{name}\" must be listed after its parent \"{parent}\"");
            var node = holder?.CreateNode(name) ?? scene.CreateNode(name);
            node.LocalMatrix = Matrix4x4.CreateTranslation(place - origin);
            return nodes.TryAdd(name, (node, place)) ? node : throw new InvalidOperationException($"Two parts are called \"{name}\"");
        }
    }

    private static Box FrontOf(IEnumerable<Mesh> meshes) => meshes.SelectMany(m => m.Positions).Aggregate(
        new Box(new Vector3(float.MaxValue), new Vector3(float.MinValue)), (box, point) => box.Join(new Box(point, point)));

    private static SharpGLTF.Schema2.Mesh Write(ModelRoot root, Part part, Mesh mesh, IReadOnlyList<CoarseMesh> coarser, Box frame)
    {
        var written = root.CreateMesh(part.Name);
        var primitive = written.CreatePrimitive();
        var data = new AccessorWriter(root);
        primitive.SetVertexAccessor("POSITION", data.Write(mesh.Positions.Select(p => p - part.Pivot), DimensionType.VEC3));
        primitive.SetVertexAccessor("NORMAL", data.Write(mesh.Normals, DimensionType.VEC3));
        primitive.SetVertexAccessor("COLOR_0", data.Write(mesh.Colours.Select(c => Vector4.Clamp(c, Vector4.Zero, Vector4.One)), DimensionType.VEC4));
        primitive.SetVertexAccessor("TEXCOORD_0", data.Write(mesh.Positions.Select(p => (p - frame.Low) / frame.Size).Select(p => new Vector2(p.X, 1 - p.Y)), DimensionType.VEC2));
        primitive.SetVertexAccessor("_OCCLUSION", data.Write(mesh.Occlusion, DimensionType.SCALAR));
        primitive.SetIndexAccessor(data.WriteIndices(mesh.Triangles));
        // levels of detail go into the glTF "extras" field, which other tools ignore
        primitive.Extras = new JsonObject { ["coarser"] = new JsonArray([.. coarser.Select(skin =>
            (JsonNode)new JsonObject { ["error"] = skin.Error, ["indices"] = data.WriteIndices(skin.Triangles).LogicalIndex })]) };
        primitive.Material = root.CreateMaterial(part.Name);
        primitive.Material.Extras = new JsonObject { ["gloss"] = part.Gloss, ["masked"] = part.IsMasked, ["glow"] = part.Glow };

        if (part.Poses.Count > 0)
        {
            for (var i = 0; i < part.Poses.Count; i++)
                primitive.SetMorphTargetAccessors(i, new Dictionary<string, Accessor> { ["POSITION"] = data.Write(mesh.Positions.Select(part.Poses[i].Offset), DimensionType.VEC3) });
            written.SetMorphWeights(new float[part.Poses.Count]);
            written.Extras = new JsonObject { ["targetNames"] = new JsonArray([.. part.Poses.Select(p => (JsonNode)p.Name)]) };
        }
        return written;
    }

    private readonly struct AccessorWriter(ModelRoot root)
    {
        public Accessor Write<T>(IEnumerable<T> values, DimensionType dimensions) where T : unmanaged
        {
            var items = values.ToArray();
            var view = root.UseBufferView(MemoryMarshal.AsBytes(items.AsSpan()).ToArray(), 0, null, 0, BufferMode.ARRAY_BUFFER);
            var accessor = root.CreateAccessor();
            accessor.SetVertexData(view, 0, items.Length, new AttributeFormat(dimensions));
            return accessor;
        }

        public Accessor WriteIndices(int[] indices)
        {
            var view = root.UseBufferView(MemoryMarshal.AsBytes(indices.AsSpan()).ToArray(), 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER);
            var accessor = root.CreateAccessor();
            accessor.SetIndexData(view, 0, indices.Length, IndexEncodingType.UNSIGNED_INT);
            return accessor;
        }
    }
}
