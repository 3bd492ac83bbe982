using System.Numerics;

namespace Nubbix.Game.Vivarok.View;

/// <summary>Makes a node, and so its children, follow a point on the pet's skin.</summary>
public sealed class UpdateableMeshKeyPoint(VivarokSkin skin, Node container, float radius = 0.35f)
{
    private SkinPatch _patch = new(skin, container.Position, radius);
    private Vector3 _rest = container.Position;

    public Node Container => container;
    public int AttachedVertexIndex => _patch.Vertex;

    /// <summary>Makes the node follow another vertex of the skin.</summary>
    public void AttachToVertex(int vertex) => (_rest, _patch) = (skin.Rest[vertex], new SkinPatch(skin, skin.Rest[vertex], radius));

    /// <summary>Adds a child node and puts it on the pet's render layer.</summary>
    public T Attach<T>(T node) where T : Node
    {
        node.Layer = container.Layer;
        return container.Add(node);
    }

    /// <summary>Updates the node from the skin, with an additional local rotation.</summary>
    public void Follow(Quaternion own)
    {
        var (offset, rotation) = _patch.Follow();
        container.Position = _rest + offset;
        container.Rotation = rotation * own;
    }

    public void Follow() => Follow(Quaternion.Identity);

    /// <summary>Updates the node with +Z along the skin's normal, for things that stick to the skin.</summary>
    public void FollowOutwards() => Follow(_patch.Outwards);
}
