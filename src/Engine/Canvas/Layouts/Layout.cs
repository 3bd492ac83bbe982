using System.Numerics;

namespace Engine;

/// <summary>Sets its own size or its children's places before each frame is drawn.</summary>
internal interface IArranger
{
    void Arrange();
}

/// <summary>Places the node's visible children. Disable it to move them by hand; Arrange does its work at once.</summary>
public abstract class Layout : Component, IArranger
{
    public float Spacing { get; set; }

    /// <summary>Left, bottom, right and top.</summary>
    public Vector4 Padding { get; set; }
    public Align Align { get; set; } = Align.Center;

    /// <summary>Makes the node as large as what it holds.</summary>
    public bool HugsContent { get; set; }

    protected new RectNode Node => (RectNode)base.Node;

    public abstract void Arrange();

    /// <summary>Inner elements first, because their size decides where the outer ones stand.</summary>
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

    /// <summary>Gives the content its room: the corner from which it grows to the right and up.</summary>
    protected Vector2 RoomFor(Vector2 content)
    {
        var padding = new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        if (HugsContent && Node.Size != content + padding)
            Node.Size = content + padding;
        return Node.Corner + new Vector2(Padding.X, Padding.Y) + (Node.Size - padding - content) * Align.Part();
    }

    /// <summary>Puts a child's lower left corner at a point of the node's own space.</summary>
    protected static void Place(RectNode child, Vector2 corner)
    {
        var place = corner - child.Corner;
        if (Vector2.DistanceSquared(child.PlaceInParent, place) > 1e-6f)
            child.PlaceInParent = place;
    }
}
