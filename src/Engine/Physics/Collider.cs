using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A raycast hit. The distance is in multiples of the ray's direction vector.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);

/// <summary>A shape for raycasts and triggers that follows its node: a primitive form or, without one, the node's rendered mesh.</summary>
public class Collider(Form? form = null) : Component
{
    /// <summary>The layer name by which raycasts filter colliders. It is independent of the node's render layer.</summary>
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

    /// <summary>Returns whether two colliders intersect. Always false if either uses a mesh instead of a primitive form.</summary>
    public bool Overlaps(Collider other) =>
        form is not null && other.Form is not null
        && NarrowPhase.Overlap(new PlacedForm(form, Node.World), new PlacedForm(other.Form, other.Node.World), JQuaternion.Identity, JVector.Zero);

    protected Form? Form => form;

    protected override void OnEnable() => Scene.World.All<Collider>().Add(this);
    protected override void OnDisable() => Scene.World.All<Collider>().Remove(this);
}
