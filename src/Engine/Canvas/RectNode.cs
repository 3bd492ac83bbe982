using System.Numerics;

namespace Engine;

/// <summary>A node of the interface: a rectangle that hangs on anchors of its parent's. Canvas units, y upwards; its local origin is its pivot.</summary>
public class RectNode : Node
{
    private Vector2 _anchorMin = new(0.5f);
    private Vector2 _anchorMax = new(0.5f);
    private Vector2 _sizeDelta = new(100);

    public RectNode(string name = "", params ReadOnlySpan<IPart> parts) : base(name, parts)
    {
    }

    /// <summary>Both anchors in parts of the parent's size: equal ones hold a point, different ones stretch.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set { _anchorMin = value; Move(); } }
    public Vector2 AnchorMax { get => _anchorMax; set { _anchorMax = value; Move(); } }
    public Vector2 Anchor { set { _anchorMin = _anchorMax = value; Move(); } }
    public Vector2 Pivot { get; set { field = value; Move(); } } = new(0.5f);

    /// <summary>Size beyond the anchors' distance: the whole size while the anchors are equal.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set { _sizeDelta = value; Move(); } }

    /// <summary>The pivot's place, seen from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => new(Position.X, Position.Y);
        set => Position = new Vector3(value, Position.Z);
    }

    /// <summary>The pivot's place in the parent's own space, whatever the anchors.</summary>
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

    /// <summary>The rectangle's corner with the smallest coordinates, in local space.</summary>
    public Vector2 Corner => -Pivot * Size;

    /// <summary>The rectangle's middle on the screen: where it is tapped.</summary>
    public Vector2 MiddleOnScreen => GetInParents<Canvas>()!.ToScreen(ToWorld(new Vector3(Corner + Size / 2, 0)));

    /// <summary>Fills the parent, less the margins.</summary>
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
