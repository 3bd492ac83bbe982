namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Base of the objects that occupy a cell.</summary>
public abstract class CellContent : Component
{
    /// <summary>The cell that this object occupies. After Leave, the cell that it occupied last.</summary>
    public Cell Cell { get; private set; } = null!;

    public bool IsOnField => Cell?.Content == this;

    public void SetCell(Cell cell)
    {
        Leave();
        Cell = cell;
        cell.Content = this;
    }

    /// <summary>Clears the cell unless another object has taken it already, so that segments can move in any order.</summary>
    public void Leave()
    {
        if (IsOnField)
            Cell.Content = null;
    }
}
