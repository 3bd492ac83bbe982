using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>Finds the patch of skin under a finger, and the place to which the finger pulls it: a plane before the pet's face.</summary>
public sealed class ManualSquishingRaycaster(VivarokView view, float planeDistance, int dragAreaSize, float longestPull) : IInitializable
{
    private Vector3 _planeNormal;
    private Vector3 _planePoint;

    public void Initialize()
    {
        var skin = view.UpdateableMesh.Node;
        _planeNormal = skin.Forward;
        _planePoint = skin.WorldPosition + skin.Forward * planeDistance;
    }

    /// <summary>Null where there is no skin, or none that gives way.</summary>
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

    /// <summary>How far the finger pulls the skin from a place, both in the skin's space. The farther, the tougher the skin gets.</summary>
    public Vector3 PullFrom(Vector3 point, Ray ray)
    {
        var finger = ray.At(ray.ToPlane(_planePoint, _planeNormal) ?? 0);
        var pull = view.UpdateableMesh.Node.ToLocal(finger) - point;
        var distance = pull.Length();
        return distance < 1e-4f ? pull : pull * (longestPull * (1 - MathF.Exp(-distance / longestPull)) / distance);
    }
}
