namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Where a way can lead on a grid whose opposite edges meet.</summary>
public sealed class GridGraph(GridPosition size)
{
    private static readonly Direction[] Order = [Direction.Left, Direction.Up, Direction.Right, Direction.Down];

    public HashSet<GridPosition> Walls { get; } = [];

    /// <summary>In this order, which decides between ways that are equally good.</summary>
    public IEnumerable<GridPosition> Neighbours(GridPosition position) =>
        Order.Select(direction => position.Neighbour(direction, size)).Where(neighbour => !Walls.Contains(neighbour));
}
