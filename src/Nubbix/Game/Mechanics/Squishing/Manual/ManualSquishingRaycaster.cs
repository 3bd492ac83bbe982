using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// Finds the patch of skin under a finger, and the place to which the finger pulls it: a plane before the pet's face.
public sealed class ManualSquishingRaycaster(VivarokView view, float planeDistance, int dragAreaSize)
{
    private readonly Vector3 _planeNormal = view.UpdateableMesh.Node.Forward;
    private readonly Vector3 _planePoint = view.UpdateableMesh.Node.WorldPosition + view.UpdateableMesh.Node.Forward * planeDistance;

    /// Null where there is no skin, or none that gives way.
    public (IReadOnlyList<int> Vertices, Vector3 HitPoint)? RaycastVertices(Ray ray)
    {
        var mesh = view.UpdateableMesh;
        Matrix4x4.Invert(mesh.Node.World, out var toLocal);
        var local = new Ray(Vector3.Transform(ray.Origin, toLocal), Vector3.Normalize(Vector3.TransformNormal(ray.Direction, toLocal)));
        if (MeshRay.Cast(local, view.Renderer.Mesh!) is not { } hit)
            return null;

        var vertex = mesh.GetClosestTriangleVertex(hit.Triangle, hit.Point);
        return mesh.IsVertexStatic(vertex) ? null : (mesh.GetVerticesGroup(vertex, dragAreaSize), mesh.Node.ToWorld(hit.Point));
    }

    public Vector3 RaycastPlane(Ray ray) => ray.At(ray.ToPlane(_planePoint, _planeNormal) ?? 0);
}
