using System.Numerics;

namespace Engine;

/// Sets its own size or its children's places before each frame is drawn.
internal interface IArranger
{
    void Arrange();
}

/// Places the node's visible children. Disable it to move them by hand; Arrange does its work at once.
public abstract class Layout : Component, IArranger
{
    public float Spacing { get; set; }

    /// Left, bottom, right and top.
    public Vector4 Padding { get; set; }
    public Align Align { get; set; } = Align.Center;

    /// Makes the node as large as what it holds.
    public bool HugsContent { get; set; }

    protected new RectNode Node => (RectNode)base.Node;

    public abstract void Arrange();

    /// Inner elements first, because their size decides where the outer ones stand.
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

    /// Gives the content its room: the corner from which it grows to the right and up.
    protected Vector2 RoomFor(Vector2 content)
    {
        var padding = new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        if (HugsContent && Node.Size != content + padding)
            Node.Size = content + padding;
        return Node.Corner + new Vector2(Padding.X, Padding.Y) + (Node.Size - padding - content) * Align.Part();
    }

    /// Puts a child's lower left corner at a point of the node's own space.
    protected static void Place(RectNode child, Vector2 corner)
    {
        var place = corner - child.Corner;
        if (Vector2.DistanceSquared(child.PlaceInParent, place) > 1e-6f)
            child.PlaceInParent = place;
    }
}
