namespace Nubbix.Game.MiniGames.Snake;

/// <summary>A cell's column and row, or a grid's size. Rows count away from the camera.</summary>
public readonly record struct GridPosition(int X, int Y)
{
    /// <summary>Returns the adjacent position, wrapping around the grid's edges.</summary>
    public GridPosition Neighbour(Direction direction, GridPosition size)
    {
        var (x, y) = direction.ToVector();
        return new(MathExtensions.Modulo(X + x, size.X), MathExtensions.Modulo(Y + y, size.Y));
    }
}
