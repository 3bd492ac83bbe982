using System.Numerics;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>The playing field, shown as a quilt. A cell is one unit wide, and the objects on it are children of the field's node.</summary>
public sealed class Field(SnakeManager snake, Content content, Tweens tweens, Log log) : Component
{
    private const float GrowTime = 0.2f, WaveTime = 0.02f;

    /// <summary>The default size in cells, which fits the screen and the border model. Other sizes are scaled to fit.</summary>
    private static readonly GridPosition DefaultSize = new(7, 15);

    private readonly GridPosition _size = snake.SnakeParams.FieldDimensions;

    /// <summary>Cells in column-major order.</summary>
    private readonly List<Cell> _cells = [];

    public IReadOnlyList<Cell> Cells => _cells;
    public Cell this[GridPosition position] => _cells[position.X * _size.Y + position.Y];

    public Cell StartCell => this[new(_size.X / 2 - 1, _size.Y / 2 - 2)];

    /// <summary>The cell of the first gift box that the snake collects, straight ahead of its starting cell.</summary>
    public Cell InitialBoxCell => this[new(_size.X / 2 - 1, _size.Y / 2 + 2)];
    public Cell SecondBoxCell => this[new(_size.X / 2 + 1, _size.Y / 2 + 2)];

    /// <summary>Returns the adjacent cell. An undefined direction is logged, and gives the same cell.</summary>
    public Cell GetNeighbourCell(Cell cell, Direction direction)
    {
        if (!Enum.IsDefined(direction))
            log.Error("Unhandled case");
        return this[cell.GridPosition.Neighbour(direction, _size)];
    }

    /// <summary>Returns the direction from a cell to an adjacent one. Two equal cells are logged, and give Up.</summary>
    public Direction GetDirection(Cell cell, Cell neighbour)
    {
        if (cell == neighbour)
            log.Error("Indicies are the same");
        return Enum.GetValues<Direction>().FirstOrDefault(direction => GetNeighbourCell(cell, direction) == neighbour, Direction.Up);
    }

    /// <summary>Whether a step between two neighbouring cells wraps around an edge of the field.</summary>
    public static bool IsLoopedCells(Cell first, Cell second) =>
        Math.Abs(first.GridPosition.X - second.GridPosition.X) > 1 || Math.Abs(first.GridPosition.Y - second.GridPosition.Y) > 1;

    /// <summary>Scales the cells in, in a diagonal wave.</summary>
    public Task Appear()
    {
        foreach (var cell in _cells)
            tweens.ScaleTo(cell.Node, 1, GrowTime).Delay(WaveTime * (cell.GridPosition.X + cell.GridPosition.Y));
        return Waits.Delay(WaveTime * (_size.X + _size.Y - 1));
    }

    public void UpdatePathVisuals(IReadOnlyCollection<Cell> path)
    {
        foreach (var cell in _cells)
            cell.ShowPoint(path.Contains(cell));
    }

    protected override void OnWake()
    {
        Node.Scale = new Vector3(Math.Min((float)DefaultSize.X / _size.X, (float)DefaultSize.Y / _size.Y));
        for (var x = 0; x < _size.X; x++)
        {
            for (var y = 0; y < _size.Y; y++)
            {
                var cell = new Cell(new GridPosition(x, y));
                Node.Add(new Node("Cell", cell) { Position = new Vector3(x - (_size.X - 1) / 2f, 0, y - (_size.Y - 1) / 2f), Scale = Vector3.Zero });
                _cells.Add(cell);
            }
        }
        var hem = Node.Add(content.Load<Model>("models/snake/hem").Build("Hem", castsShadow: false));
        hem.Scale = new Vector3((float)_size.X / DefaultSize.X, 1, (float)_size.Y / DefaultSize.Y);
    }
}
