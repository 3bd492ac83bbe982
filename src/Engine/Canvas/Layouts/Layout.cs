using System.Numerics;

namespace Engine;

/// <summary>A component that sets its node's size or its children's positions before each frame is drawn.</summary>
internal interface IArranger
{
    void Arrange();
}

/// <summary>Positions the node's active children every frame. Disable it to move them manually; call Arrange to apply it immediately.</summary>
public abstract class Layout : Component, IArranger
{
    public float Spacing { get; set; }

    /// <summary>Padding in UI units: left, bottom, right and top.</summary>
    public Vector4 Padding { get; set; }
    public Align Align { get; set; } = Align.Center;

    /// <summary>If true, the node is resized to fit its content.</summary>
    public bool HugsContent { get; set; }

    protected new RectNode Node => (RectNode)base.Node;

    public abstract void Arrange();

    /// <summary>Runs all layouts in a subtree, children first, because a parent's layout depends on their sizes.</summary>
    internal static void ArrangeTree(Node node)
    {
        if (!node.IsActive)
            return;
        foreach (var child in node.ChildSpan)
            ArrangeTree(child);
        foreach (var component in node.ComponentSpan)
        {
            if (component.IsRunning && component is IArranger arranger)
                arranger.Arrange();
        }
    }

    /// <summary>Resizes the node to fit the content if HugsContent is set, and returns the local position of the content's lower left corner.</summary>
    protected Vector2 RoomFor(Vector2 content)
    {
        var padding = new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        if (HugsContent && Node.Size != content + padding)
            Node.Size = content + padding;
        return Node.Corner + new Vector2(Padding.X, Padding.Y) + (Node.Size - padding - content) * Align.Part();
    }

    /// <summary>Puts a child's lower left corner at a point in the layout node's local space.</summary>
    protected static void Place(RectNode child, Vector2 corner)
    {
        var place = corner - child.Corner;
        if (Vector2.DistanceSquared(child.PlaceInParent, place) > 1e-6f)
            child.PlaceInParent = place;
    }
}
