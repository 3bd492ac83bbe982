namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Column and row of a cell; rows count away from the player. As a size, how many there are.</summary>
public readonly record struct GridPosition(int X, int Y)
{
    /// <summary>Whoever leaves the grid on one side comes back on the other.</summary>
    public GridPosition Neighbour(Direction direction, GridPosition size)
    {
        var (x, y) = direction.ToVector();
        return new(MathExtensions.Modulo(X + x, size.X), MathExtensions.Modulo(Y + y, size.Y));
    }
}
