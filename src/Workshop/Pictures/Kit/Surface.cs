using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Workshop.Clay;

namespace Workshop.Pictures.Kit;

/// <summary>The mesh of one part, posed and transformed to view space.</summary>
internal sealed record Surface(Part Part, Vector3[] Rest, Vector3[] Positions, Vector3[] Normals, Vector4[] Colours, float[] Occlusion, int[] Triangles)
{
    /// <summary>The pet's default skin, used for parts whose vertex colour is a mask (IsMasked) and that have no Paint of their own.</summary>
    private static readonly Paint DefaultSkin = Kit.Paint.Skin(SkinPaint.Blue);

    public Paint? Paint => Part.Paint ?? (Part.IsMasked ? DefaultSkin : null);

    public static Surface Of(Part part, Mesh mesh, IReadOnlyDictionary<string, float> poses, Matrix4x4 place)
    {
        var taken = part.Poses.Where(p => poses.GetValueOrDefault(p.Name) != 0).ToList();
        var posed = mesh.Positions.Select(p => taken.Aggregate(p, (sum, pose) => sum + pose.Offset(p) * poses[pose.Name])).ToArray();
        var normals = taken.Count == 0 ? mesh.Normals : NormalsOf(posed, mesh.Triangles);
        return new Surface(part, mesh.Positions, [.. posed.Select(p => Vector3.Transform(p, place))], [.. normals.Select(n => Vector3.Normalize(Vector3.TransformNormal(n, place)))],
            mesh.Colours, mesh.Occlusion, mesh.Triangles);
    }

    private static Vector3[] NormalsOf(Vector3[] positions, int[] triangles)
    {
        var normals = new Vector3[positions.Length];
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            var normal = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            (normals[a], normals[b], normals[c]) = (normals[a] + normal, normals[b] + normal, normals[c] + normal);
        }
        return [.. normals.Select(Vector3.Normalize)];
    }
}
