using System.Numerics;

namespace Nubbix.Game.Vivarok.View;

/// <summary>A node that rides on the pet's skin, with all that hangs on it.</summary>
public sealed class UpdateableMeshKeyPoint(VivarokSkin skin, Node container, float radius = 0.35f)
{
    private readonly SkinPatch _patch = new(skin, container.Position, radius);
    private readonly Vector3 _rest = container.Position;

    public Node Container => container;
    public int AttachedVertexIndex => _patch.Vertex;

    /// <summary>Lets something ride along, seen by whoever sees the pet.</summary>
    public T Attach<T>(T node) where T : Node
    {
        node.Layer = container.Layer;
        return container.Add(node);
    }

    /// <summary>Turns by what the skin does and, after it, by a movement of the node's own.</summary>
    public void Follow(Quaternion own)
    {
        var (offset, rotation) = _patch.Follow();
        container.Position = _rest + offset;
        container.Rotation = rotation * own;
    }

    public void Follow() => Follow(Quaternion.Identity);

    /// <summary>With +Z away from the skin, for what sticks to it.</summary>
    public void FollowOutwards() => Follow(_patch.Outwards);
}
