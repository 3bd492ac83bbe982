namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Puts the one box where the next friend shall be found: twice at a place that is easy to reach, then anywhere.</summary>
public sealed class BoxSpawner(Field field, Box box, Random random)
{
    private int _count;

    /// <summary>On a quilt full of friends there is none.</summary>
    public void Spawn()
    {
        box.Hide();
        var empty = field.Cells.Where(cell => cell.Content is null).ToArray();
        if (empty.Length > 0)
            box.PutAt(_count++ switch { 0 => field.InitialBoxCell, 1 => field.SecondBoxCell, _ => empty[random.Next(empty.Length)] });
    }
}
