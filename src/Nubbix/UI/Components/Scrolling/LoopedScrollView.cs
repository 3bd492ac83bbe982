using System.Numerics;

namespace Nubbix.UI;

/// <summary>
/// An endless scroll list that recycles a few item views.
/// Subclass it with the item type, and call Init once.
/// </summary>
public abstract class LoopedScrollView<T> : Component where T : Component
{
    private readonly List<T> _items = [];
    private Action<T, int>? _onItemIndexUpdate;
    private int _indexesFramesStart = -1;
    private int _itemsCount;
    private float _step;
    private float _containerSize;

    public required ScrollList ScrollRect { get; init; }
    public bool IsHorizontal { get; init; } = true;
    public float ItemsSpacing { get; init; }
    public IReadOnlyList<T> Items => _items;

    private RectNode Content => ScrollRect.Content;
    private Vector2 Axis => IsHorizontal ? Vector2.UnitX : -Vector2.UnitY;
    private float ViewPortSize => Along(ScrollRect.Rect.Size);

    /// <summary>Offset of the content's start from the viewport's start; positive is right or down.</summary>
    private float Start => Vector2.Dot(Content.AnchoredPosition, Axis);

    /// <summary>Creates the item views. creator must return a node with one T component; customSize, if given, overrides that node's size.</summary>
    public void Init(int itemsCount, Action<T, int> onItemIndexUpdate, Func<RectNode> creator, Vector2 customSize = default)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(itemsCount, 1);
        (_itemsCount, _onItemIndexUpdate) = (itemsCount, onItemIndexUpdate);
        (ScrollRect.IsHorizontal, ScrollRect.IsVertical, ScrollRect.HasEdges) = (IsHorizontal, !IsHorizontal, false);

        var first = creator();
        var itemSize = Along(customSize == Vector2.Zero ? first.Size : customSize);
        var count = (int)MathF.Ceiling(ViewPortSize / itemSize) + 3;
        _step = itemSize + ItemsSpacing;
        _containerSize = ItemsSpacing + _step * count;
        PlaceContent(customSize);
        for (var i = 0; i < count; i++)
        {
            var node = Content.Add(i == 0 ? first : creator());
            if (customSize != Vector2.Zero)
                node.Size = customSize;
            node.PlaceInParent = Axis * (itemSize / 2 + ItemsSpacing + _step * i) + Vector2.Abs(new(Axis.Y, Axis.X)) * node.PlaceInParent;
            _items.Add(node.Get<T>()!);
        }
        UpdateIndexes();
    }

    protected override void OnUpdate()
    {
        if (_items.Count == 0)
            return;
        if (Start > -_step)
            Jump(-1);
        else if (Start < -(_containerSize - ViewPortSize - _step))
            Jump(1);
    }

    /// <summary>Shifts the content by whole items and the item indexes by the same number, so that nothing visibly changes.</summary>
    private void Jump(int items)
    {
        Content.AnchoredPosition += Axis * _step * items;
        _indexesFramesStart += items;
        UpdateIndexes();

        // end the drag; the list keeps scrolling at the drag's velocity
        ScrollRect.EndDrag();
    }

    private void PlaceContent(Vector2 customSize)
    {
        Content.Pivot = IsHorizontal ? new(0, 0.5f) : new(0.5f, 1);
        Content.Anchor = Content.Pivot;
        var across = customSize == Vector2.Zero ? Content.Size : customSize;
        Content.Size = IsHorizontal ? new(_containerSize, across.Y) : new(across.X, _containerSize);
        Content.AnchoredPosition = -_step * Axis;
    }

    private void UpdateIndexes()
    {
        for (var i = 0; i < _items.Count; i++)
            _onItemIndexUpdate!(_items[i], MathExtensions.Modulo(i + _indexesFramesStart, _itemsCount));
    }

    private float Along(Vector2 size) => IsHorizontal ? size.X : size.Y;
}
