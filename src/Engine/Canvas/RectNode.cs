using System.Numerics;

namespace Engine;

/// <summary>A UI node: a rectangle anchored to its parent's. Sizes are in UI units with y upwards, and the local origin is the pivot.</summary>
public class RectNode : Node
{
    private Vector2 _anchorMin = new(0.5f);
    private Vector2 _anchorMax = new(0.5f);
    private Vector2 _sizeDelta = new(100);

    public RectNode(string name = "", params ReadOnlySpan<IPart> parts) : base(name, parts)
    {
    }

    /// <summary>
    /// The anchors are fractions (0 to 1) of the parent's size. If AnchorMin equals AnchorMax, the node is pinned to that point; otherwise it stretches with its
    /// parent.
    /// </summary>
    public Vector2 AnchorMin { get => _anchorMin; set { _anchorMin = value; Move(); } }
    public Vector2 AnchorMax { get => _anchorMax; set { _anchorMax = value; Move(); } }
    public Vector2 Anchor { set { _anchorMin = _anchorMax = value; Move(); } }
    public Vector2 Pivot { get; set { field = value; Move(); } } = new(0.5f);

    /// <summary>The size minus the distance between the anchors. With equal anchors it is the size itself.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set { _sizeDelta = value; Move(); } }

    /// <summary>The pivot's position relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => new(Position.X, Position.Y);
        set => Position = new Vector3(value, Position.Z);
    }

    /// <summary>The pivot's position in the parent's local space, regardless of the anchors.</summary>
    public Vector2 PlaceInParent
    {
        get => AnchoredPosition + new Vector2(Origin.X, Origin.Y);
        set => AnchoredPosition = value - new Vector2(Origin.X, Origin.Y);
    }

    public Vector2 Size
    {
        get => ParentSize * (AnchorMax - AnchorMin) + SizeDelta;
        set => SizeDelta = value - ParentSize * (AnchorMax - AnchorMin);
    }

    /// <summary>The rectangle's lower left corner in local space.</summary>
    public Vector2 Corner => -Pivot * Size;

    /// <summary>The rectangle's centre in screen units.</summary>
    public Vector2 MiddleOnScreen => GetInParents<Canvas>()!.ToScreen(ToWorld(new Vector3(Corner + Size / 2, 0)));

    /// <summary>Stretches the node to fill its parent, minus the margins.</summary>
    public RectNode Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (_anchorMin, _anchorMax) = (Vector2.Zero, Vector2.One);
        _sizeDelta = new Vector2(-left - right, -bottom - top);
        AnchoredPosition = new Vector2(left, bottom) + _sizeDelta * Pivot;
        return this;
    }

    protected override Vector3 Origin
    {
        get
        {
            if (Parent is not RectNode parent)
                return Vector3.Zero;
            var reference = AnchorMin + (AnchorMax - AnchorMin) * Pivot;
            return new Vector3((reference - parent.Pivot) * parent.Size, 0);
        }
    }

    private Vector2 ParentSize => (Parent as RectNode)?.Size ?? Vector2.Zero;
}
