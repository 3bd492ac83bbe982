namespace Nubbix.Game.MiniGames.Snake;

/// <summary>What stands on a cell.</summary>
public abstract class CellContent : Component
{
    /// <summary>Where it stands, or stood last.</summary>
    public Cell Cell { get; private set; } = null!;

    public void SetCell(Cell cell)
    {
        Leave();
        Cell = cell;
        cell.Content = this;
    }

    /// <summary>Who has taken the cell meanwhile keeps it. So a whole row can move up by one.</summary>
    public void Leave()
    {
        if (Cell?.Content == this)
            Cell.Content = null;
    }
}
