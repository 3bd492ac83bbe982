using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Where a ray meets a thing. The distance counts in lengths of the ray's direction.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);

/// <summary>What rays and triggers meet at a node, wherever it moves: a simple form or, without one, the mesh that is drawn there.</summary>
public class Collider(Form? form = null) : Component
{
    /// <summary>Rays ask for things by this name. Cameras have layers of their own, so a thing can be seen with its surroundings and be touched by itself.</summary>
    public string Layer { get; init; } = "";

    public Hit? Cast(Ray ray)
    {
        if (!IsRunning)
            return null;
        if (form is null)
        {
            return Node.Get<MeshRenderer>()?.Mesh is { } mesh && MeshRay.Cast(ray, mesh, Node) is { } hit
                ? new Hit(this, hit.Point, hit.Normal, hit.Distance)
                : null;
        }
        return Matrix4x4.Invert(Node.World, out var toLocal) && form.Cast(ray.Transform(toLocal)) is var (distance, normal)
            ? new Hit(this, ray.At(distance), Vector3.Normalize(Vector3.TransformNormal(normal, Matrix4x4.Transpose(toLocal))), distance)
            : null;
    }

    /// <summary>Whether the forms of two things reach into each other; a mesh has no inside.</summary>
    public bool Overlaps(Collider other) =>
        form is not null && other.Form is not null
        && NarrowPhase.Overlap(new PlacedForm(form, Node.World), new PlacedForm(other.Form, other.Node.World), JQuaternion.Identity, JVector.Zero);

    protected Form? Form => form;

    protected override void OnEnable() => Scene.World.All<Collider>().Add(this);
    protected override void OnDisable() => Scene.World.All<Collider>().Remove(this);
}
