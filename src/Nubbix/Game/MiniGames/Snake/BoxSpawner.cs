namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Places the gift box that holds the next friend: the first two times on fixed cells that are easy to reach, then on a random empty cell.</summary>
public sealed class BoxSpawner(Field field, Box box, Random random)
{
    private int _count;

    /// <summary>Takes the box off the field.</summary>
    public void Clear() => box.Hide();

    /// <summary>Moves the box to its next cell. It stays hidden if no cell is empty.</summary>
    public void Spawn()
    {
        Clear();
        var empty = field.Cells.Where(cell => cell.Content is null).ToArray();
        if (empty.Length > 0)
            box.PutAt(_count++ switch { 0 => field.InitialBoxCell, 1 => field.SecondBoxCell, _ => empty[random.Next(empty.Length)] });
    }
}
