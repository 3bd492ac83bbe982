namespace Nubbix.Game.MiniGames.Snake;

/// <summary>A grid with walls for pathfinding. Its edges wrap around.</summary>
public sealed class GridGraph(GridPosition size)
{
    private static readonly Direction[] Order = [Direction.Left, Direction.Up, Direction.Right, Direction.Down];

    public HashSet<GridPosition> Walls { get; } = [];

    /// <summary>Returns the free neighbours in a fixed order, which breaks ties between equally short paths.</summary>
    public IEnumerable<GridPosition> Neighbours(GridPosition position) =>
        Order.Select(direction => position.Neighbour(direction, size)).Where(neighbour => !Walls.Contains(neighbour));
}
