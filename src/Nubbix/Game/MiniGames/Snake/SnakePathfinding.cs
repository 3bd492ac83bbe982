namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Steers the snake to the cell that the player has tapped.</summary>
public sealed class SnakePathfinding(SnakeManager snake, SnakeSegmentsManager segments, Field field, SnakeAudioManager audio, Log log)
{
    private readonly GridGraph _gridGraph = new(snake.SnakeParams.FieldDimensions);
    private readonly InvokableEvent<Cell> _onCellSelect = new();
    private readonly Queue<Cell> _pathOfCells = [];

    /// <summary>The remaining cells of the planned path.</summary>
    public IReadOnlyCollection<Cell> PathOfCells => _pathOfCells;

    /// <summary>Raised with the tapped cell when a tap has set a new path.</summary>
    public Event<Cell> OnCellSelect => _onCellSelect;

    /// <summary>False until the tutorial has explained steering.</summary>
    public bool CanSelectCell { get; set; }

    /// <summary>Plans a path to the cell. An unreachable cell shakes and leaves the current path unchanged.</summary>
    public void HandleCellSelect(Cell selectedCell)
    {
        if (!CanSelectCell)
            return;
        _gridGraph.Walls.Clear();
        _gridGraph.Walls.UnionWith(segments.Segments.SkipLast(1).Select(segment => segment.Cell.GridPosition));
        if (AStar.Search(_gridGraph, segments.Head.Cell.GridPosition, selectedCell.GridPosition) is not { } path)
        {
            log.Message("PATH NOT FOUND");
            selectedCell.Refuse();
            audio.Play(SnakeAudio.Refuse);
            return;
        }
        _pathOfCells.Clear();
        foreach (var position in path)
            _pathOfCells.Enqueue(field[position]);
        // a tap on the head only drops the path, whose dots disappear with the next step
        if (path.Count == 0)
            return;
        field.UpdatePathVisuals(_pathOfCells);
        _onCellSelect.Invoke(selectedCell);
    }

    /// <summary>Takes the next step's direction from the path. Without a path the snake continues straight.</summary>
    public Direction GetNextDirection()
    {
        var head = segments.Head;
        var hasPath = _pathOfCells.TryDequeue(out var next);
        field.UpdatePathVisuals(_pathOfCells);
        return hasPath ? field.GetDirection(head.Cell, next!) : head.Direction;
    }

    public void ClearPath()
    {
        _pathOfCells.Clear();
        field.UpdatePathVisuals(_pathOfCells);
    }
}
