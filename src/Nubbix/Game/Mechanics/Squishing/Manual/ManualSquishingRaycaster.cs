using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>Finds the patch of skin under a finger, and where the finger pulls it. All is in the skin's own space.</summary>
public sealed class ManualSquishingRaycaster(VivarokView view, int dragAreaSize)
{
    /// <summary>Skin that is dragged along the body comes off it by so much of its way, and passes over what it meets.</summary>
    private const float Rise = 0.8f;

    /// <summary>Null where there is no skin, or none that gives way.</summary>
    public GrabbedSkin? RaycastVertices(Ray ray)
    {
        var mesh = view.UpdateableMesh;
        if (MeshRay.Cast(ToSkin(ray), view.Renderer.Mesh!) is not { } hit)
            return null;

        var vertex = mesh.GetClosestTriangleVertex(hit.Triangle, hit.Point);
        return mesh.IsVertexStatic(vertex) ? null : new(mesh.GetVerticesGroup(vertex, dragAreaSize), hit.Point, Posed(vertex));
    }

    /// <summary>The patch around a vertex, for whoever holds something that sticks there.</summary>
    public GrabbedSkin Grab(int vertex) => new(view.UpdateableMesh.GetVerticesGroup(vertex, dragAreaSize), view.Renderer.Mesh!.Positions[vertex], Posed(vertex));

    /// <summary>How far the soft body must give to keep the skin under the finger, whatever the pet's pose does to it meanwhile.</summary>
    public Vector3 PullFrom(GrabbedSkin skin, Ray ray)
    {
        var (finger, vertex) = (ToSkin(ray), skin.Vertices[0]);
        var pull = At(skin.Point) - skin.Point;
        var facing = view.UpdateableMesh.Data.Facing[vertex];
        var rise = Rise * Math.Max(0, facing.Z) * Math.Max(0, pull.Length() - 1.6f * MathF.Abs(Vector3.Dot(pull, facing)));
        return At(skin.Point + rise * Vector3.UnitZ) - skin.Point - (Posed(vertex) - skin.Posed);

        // as deep as a place, so that nothing is pulled towards the player or away
        Vector3 At(Vector3 place) => finger.At(finger.ToPlane(place, Vector3.UnitZ) ?? 0);
    }

    private Vector3 Posed(int vertex) => view.Renderer.Mesh!.Positions[vertex] - view.UpdateableMesh.CurrentVertices[vertex];

    private Ray ToSkin(Ray ray)
    {
        Matrix4x4.Invert(view.UpdateableMesh.Node.World, out var toSkin);
        return new(Vector3.Transform(ray.Origin, toSkin), Vector3.Normalize(Vector3.TransformNormal(ray.Direction, toSkin)));
    }
}
