using System.Numerics;

namespace Nubbix.UI;

/// <summary>A row of equal cells that shows one page at a time; the arrows scroll it by one cell. The caller fills the cells.</summary>
public sealed class Shelf : Component
{
    private const float TransitionDuration = 0.4f, FadedArrow = 0.35f;

    private readonly List<ShelfCell> _cells = [];
    private int _pageSize = 1;
    private int _activeCellIndex;
    private bool _isSliding;

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>Parent of the cells, centred in the viewport that shows one page.</summary>
    public required RectNode Row { get; init; }
    public required Button PrevButton { get; init; }
    public required Button NextButton { get; init; }

    /// <summary>Whether scrolling wraps from the last cell to the first.</summary>
    public bool IsLooped { get; init; }

    public int CellsCount => _cells.Count;
    public ShelfCell this[int index] => _cells[index];

    private Vector2 Window => ((RectNode)Row.Parent!).Size;
    private float CellWidth => Window.X / _pageSize;
    private int LastIndex => Math.Max(0, _cells.Count - _pageSize);

    /// <summary>Index of the first visible slot. A non-looping shelf slides its whole row; a looping one keeps the row still and moves the cells from slot to slot.</summary>
    private int FirstSlot => IsLooped ? 0 : _activeCellIndex;

    /// <summary>The row's x position for the current scroll index. A row that fits the viewport is centred.</summary>
    private float Offset => _cells.Count > _pageSize ? CellWidth * (_cells.Count - _pageSize - 2 * FirstSlot) / 2 : 0;

    /// <summary>Fills the shelf with new, empty cells, in place of any that it had.</summary>
    public IReadOnlyList<ShelfCell> Init(int pageSize, int cellsCount)
    {
        _cells.ForEach(cell => cell.Node.Destroy());
        _cells.Clear();
        (_pageSize, _activeCellIndex) = (pageSize, 0);
        for (var i = 0; i < cellsCount; i++)
            Insert(i, isShown: i < pageSize);
        for (var i = 0; i < cellsCount; i++)
            _cells[i].Rect.AnchoredPosition = PlaceOf(i);
        Row.AnchoredPosition = new Vector2(Offset, 0);
        UpdateButtons();
        return _cells;
    }

    /// <summary>Appends a cell.</summary>
    public ShelfCell CreateCell() => CreateCell(_cells.Count);

    /// <summary>Inserts a cell. Inserting before the visible page keeps the same cells visible.</summary>
    public ShelfCell CreateCell(int atIndex)
    {
        var cell = Insert(atIndex, isShown: false);
        if (_activeCellIndex >= atIndex)
            _activeCellIndex = Math.Min(_activeCellIndex + 1, LastIndex);
        cell.Rect.AnchoredPosition = PlaceOf(SlotOf(atIndex));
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

    public Task MoveToCell(ShelfCell cell) => MoveToCell(_cells.IndexOf(cell));
    public Task MoveToCell(int index) => MoveCells(index - _activeCellIndex);

    /// <summary>Scrolls by a number of cells. Ignored while a slide is running.</summary>
    public async Task MoveCells(int offset)
    {
        var index = IsLooped && _cells.Count > 0 ? MathExtensions.Modulo(_activeCellIndex + offset, _cells.Count) : Math.Clamp(_activeCellIndex + offset, 0, LastIndex);
        if (index == _activeCellIndex || _isSliding)
            return;
        _activeCellIndex = index;
        _isSliding = true;
        Rearrange(Ease.InOutCirc, IsLooped ? offset : 0);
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

    private int SlotOf(int index) => IsLooped ? MathExtensions.Modulo(index - _activeCellIndex, _cells.Count) : index;

    /// <summary>Position of a slot relative to the row's centre.</summary>
    private Vector2 PlaceOf(int slot) => new(CellWidth * (slot + 0.5f - _cells.Count / 2f), 0);

    /// <summary>
    /// Animates the row and cells to their positions, all with one ease, as their movements must cancel out where a cell stays in place. On a looped shelf, cells enter
    /// and leave at the page's edges instead of crossing it.
    /// </summary>
    private void Rearrange(Ease ease = Ease.OutQuad, int turn = 0)
    {
        _tweens.Kill(Row);
        _tweens.MoveTo(Row, new Vector2(Offset, 0), TransitionDuration).Ease(ease);
        for (var i = 0; i < _cells.Count; i++)
        {
            var (cell, slot) = (_cells[i], SlotOf(i));
            var isSeen = slot >= FirstSlot && slot < FirstSlot + _pageSize;
            _tweens.Kill(cell.Node);
            if (IsLooped && isSeen && !cell.IsVisible)
                cell.Rect.AnchoredPosition = PlaceOf(slot + turn);
            var place = turn != 0 && !isSeen ? cell.Rect.AnchoredPosition - new Vector2(CellWidth * turn, 0) : PlaceOf(slot);
            _tweens.MoveTo(cell.Rect, place, TransitionDuration).Ease(ease);
            Waits.Forget(isSeen ? cell.Show(TransitionDuration) : cell.Hide(TransitionDuration));
        }
        UpdateButtons();
    }

    private void UpdateButtons()
    {
        PrevButton.Node.IsActive = NextButton.Node.IsActive = _cells.Count > _pageSize;
        Enable(PrevButton, IsLooped || _activeCellIndex > 0);
        Enable(NextButton, IsLooped || _activeCellIndex < LastIndex);
    }

    private static void Enable(Button arrow, bool isEnabled)
    {
        arrow.IsInteractable = isEnabled;
        if (arrow.Node.Get<CanvasGroup>() is { } look)
            look.Alpha = isEnabled ? 1 : FadedArrow;
    }
}
