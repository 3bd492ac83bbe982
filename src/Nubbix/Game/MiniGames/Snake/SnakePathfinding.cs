namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Leads the row to the cell that the player has tapped.</summary>
public sealed class SnakePathfinding(SnakeManager snake, SnakeSegmentsManager segments, Field field, Log log)
{
    private readonly GridGraph _gridGraph = new(snake.SnakeParams.FieldDimensions);
    private readonly InvokableEvent _onCellSelect = new();
    private readonly Queue<Cell> _pathOfCells = [];

    /// <summary>The cells still ahead.</summary>
    public IReadOnlyCollection<Cell> PathOfCells => _pathOfCells;

    /// <summary>The player has chosen a way.</summary>
    public Event OnCellSelect => _onCellSelect;

    /// <summary>The lesson lets the player choose only when he knows what for.</summary>
    public bool CanSelectCell { get; set; }

    /// <summary>A cell that can't be reached leaves the way as it was.</summary>
    public void HandleCellSelect(Cell selectedCell)
    {
        if (!CanSelectCell)
            return;
        _gridGraph.Walls.Clear();
        _gridGraph.Walls.UnionWith(segments.Segments.SkipLast(1).Select(segment => segment.Cell.GridPosition));
        if (AStar.Search(_gridGraph, segments.Head.Cell.GridPosition, selectedCell.GridPosition) is not { } path)
        {
            log.Message("PATH NOT FOUND");
            return;
        }
        _pathOfCells.Clear();
        foreach (var position in path)
            _pathOfCells.Enqueue(field[position]);
        field.UpdatePathVisuals(_pathOfCells);
        if (path.Count > 0)
            _onCellSelect.Invoke();
    }

    /// <summary>Where the next step leads. At the end of the way it goes straight on.</summary>
    public Direction GetNextDirection()
    {
        var head = segments.Head;
        if (!_pathOfCells.TryDequeue(out var next))
            return head.Direction;
        field.UpdatePathVisuals(_pathOfCells);
        return Enum.GetValues<Direction>().First(direction => field.GetNeighbourCell(head.Cell, direction) == next);
    }

    public void ClearPath()
    {
        _pathOfCells.Clear();
        field.UpdatePathVisuals(_pathOfCells);
    }
}
