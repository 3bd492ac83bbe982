using System.Numerics;

namespace Nubbix.UI;

/// <summary>A row of equal cells of which a page is seen; arrows slide it by one. Whoever uses it fills the cells.</summary>
public sealed class Shelf : Component
{
    private const float TransitionDuration = 0.4f, FadedArrow = 0.35f;

    private readonly List<ShelfCell> _cells = [];
    private int _pageSize = 1;
    private int _activeCellIndex;
    private bool _isSliding;

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>The row, in the middle of the window that shows a page of it.</summary>
    public required RectNode Row { get; init; }
    public required Button PrevButton { get; init; }
    public required Button NextButton { get; init; }

    public int CellsCount => _cells.Count;
    public ShelfCell this[int index] => _cells[index];

    private Vector2 Window => ((RectNode)Row.Parent!).Size;
    private float CellWidth => Window.X / _pageSize;
    private int LastIndex => Math.Max(0, _cells.Count - _pageSize);

    /// <summary>The row's place when the active cell is the first one seen. A row that fits into the window stands in its middle.</summary>
    private float Offset => _cells.Count > _pageSize ? CellWidth * (_cells.Count - _pageSize - 2 * _activeCellIndex) / 2 : 0;

    public void Init(int pageSize, int cellsCount)
    {
        _pageSize = pageSize;
        for (var i = 0; i < cellsCount; i++)
            Insert(i, isShown: i < pageSize);
        for (var i = 0; i < cellsCount; i++)
            _cells[i].Rect.AnchoredPosition = PlaceOf(i);
        Row.AnchoredPosition = new Vector2(Offset, 0);
        UpdateButtons();
    }

    /// <summary>One more, at the end.</summary>
    public ShelfCell CreateCell()
    {
        var cell = Insert(_cells.Count, isShown: false);
        cell.Rect.AnchoredPosition = PlaceOf(_cells.Count - 1);
        Rearrange();
        return cell;
    }

    public async Task RemoveCell(ShelfCell cell)
    {
        if (!_cells.Remove(cell))
            return;
        await cell.Hide(TransitionDuration);
        cell.Node.Destroy();
        _activeCellIndex = Math.Min(_activeCellIndex, LastIndex);
        Rearrange();
    }

    /// <summary>Not beyond the ends. A hasty second press is dropped.</summary>
    public async Task MoveCells(int offset)
    {
        var index = Math.Clamp(_activeCellIndex + offset, 0, LastIndex);
        if (index == _activeCellIndex || _isSliding)
            return;
        _activeCellIndex = index;
        _isSliding = true;
        Rearrange();
        await Waits.Delay(TransitionDuration);
        _isSliding = false;
    }

    protected override void OnWake()
    {
        PrevButton.Clicked += () => Waits.Forget(MoveCells(-1));
        NextButton.Clicked += () => Waits.Forget(MoveCells(1));
    }

    private ShelfCell Insert(int index, bool isShown)
    {
        var cell = Row.Add(new RectNode("Cell", new ShelfCell()) { SizeDelta = new Vector2(CellWidth, Window.Y) }).Get<ShelfCell>()!;
        _cells.Insert(index, cell);
        cell.Initialize(isShown);
        return cell;
    }

    /// <summary>From the row's middle.</summary>
    private Vector2 PlaceOf(int index) => new(CellWidth * (index + 0.5f - _cells.Count / 2f), 0);

    private void Rearrange()
    {
        _tweens.Kill(Row);
        _tweens.MoveTo(Row, new Vector2(Offset, 0), TransitionDuration).Ease(Ease.InOutCirc);
        for (var i = 0; i < _cells.Count; i++)
        {
            var cell = _cells[i];
            _tweens.Kill(cell.Node);
            _tweens.MoveTo(cell.Rect, PlaceOf(i), TransitionDuration);
            var isSeen = i >= _activeCellIndex && i < _activeCellIndex + _pageSize;
            Waits.Forget(isSeen ? cell.Show(TransitionDuration) : cell.Hide(TransitionDuration));
        }
        UpdateButtons();
    }

    private void UpdateButtons()
    {
        PrevButton.Node.IsActive = NextButton.Node.IsActive = _cells.Count > _pageSize;
        Enable(PrevButton, _activeCellIndex > 0);
        Enable(NextButton, _activeCellIndex < LastIndex);
    }

    private static void Enable(Button arrow, bool leadsOn)
    {
        arrow.IsInteractable = leadsOn;
        if (arrow.Node.Get<CanvasGroup>() is { } look)
            look.Alpha = leadsOn ? 1 : FadedArrow;
    }
}
