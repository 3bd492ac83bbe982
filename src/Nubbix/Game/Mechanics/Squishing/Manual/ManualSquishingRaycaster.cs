using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>Finds the patch of skin under a pointer ray and the offset that it is pulled by. Results are in mesh space.</summary>
public sealed class ManualSquishingRaycaster(VivarokView view, int dragAreaSize)
{
    /// <summary>Share of a drag along the surface that also lifts the patch (+z), so that it passes over the rest of the body.</summary>
    private const float Rise = 0.8f;

    /// <summary>The patch that the ray hits; null on a miss or on a vertex that is fixed in place.</summary>
    public GrabbedSkin? RaycastVertices(Ray ray)
    {
        var mesh = view.UpdateableMesh;
        if (MeshRay.Cast(ToSkin(ray), view.Renderer.Mesh!) is not { } hit)
            return null;

        var vertex = mesh.GetClosestTriangleVertex(hit.Triangle, hit.Point);
        return mesh.IsVertexStatic(vertex) ? null : new(mesh.GetVerticesGroup(vertex, dragAreaSize), hit.Point, Posed(vertex));
    }

    /// <summary>The patch around a given vertex, for pulling something attached there.</summary>
    public GrabbedSkin Grab(int vertex) => new(view.UpdateableMesh.GetVerticesGroup(vertex, dragAreaSize), view.Renderer.Mesh!.Positions[vertex], Posed(vertex));

    /// <summary>The offset that keeps the grabbed skin under the pointer, compensating for the pet's animation.</summary>
    public Vector3 PullFrom(GrabbedSkin skin, Ray ray)
    {
        var (finger, vertex) = (ToSkin(ray), skin.Vertices[0]);
        var pull = At(skin.Point) - skin.Point;
        var facing = view.UpdateableMesh.Data.Facing[vertex];
        var rise = Rise * Math.Max(0, facing.Z) * Math.Max(0, pull.Length() - 1.6f * MathF.Abs(Vector3.Dot(pull, facing)));
        return At(skin.Point + rise * Vector3.UnitZ) - skin.Point - (Posed(vertex) - skin.Posed);

        // intersect the ray with the plane of constant z through the given point, so that dragging doesn't change the depth
        Vector3 At(Vector3 place) => finger.At(finger.ToPlane(place, Vector3.UnitZ) ?? 0);
    }

    private Vector3 Posed(int vertex) => view.Renderer.Mesh!.Positions[vertex] - view.UpdateableMesh.CurrentVertices[vertex];

    private Ray ToSkin(Ray ray)
    {
        Matrix4x4.Invert(view.UpdateableMesh.Node.World, out var toSkin);
        return new(Vector3.Transform(ray.Origin, toSkin), Vector3.Normalize(Vector3.TransformNormal(ray.Direction, toSkin)));
    }
}
