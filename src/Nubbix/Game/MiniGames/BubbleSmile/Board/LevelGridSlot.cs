using System.Numerics;

namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>As the player sees the board.</summary>
public enum OffsetDirection { L, R, TL, TR, BL, BR }

/// <summary>One place on the board. Rows are counted downwards; row 0 lies above the board, where new bubbles wait.</summary>
public sealed class LevelGridSlot(int row, int column, Vector2 place)
{
    private readonly LevelGridSlot?[] _neighbors = new LevelGridSlot?[6];

    public int Row => row;
    public int Column => column;

    /// <summary>From the screen's middle.</summary>
    public Vector2 Place => place;

    public LevelItem? Item { get; set; }

    public IEnumerable<LevelGridSlot> Neighbors => _neighbors.OfType<LevelGridSlot>();

    public LevelGridSlot? GetNeighbor(OffsetDirection direction) => _neighbors[(int)direction];

    public void SetNeighbor(OffsetDirection direction, LevelGridSlot? neighbor) => _neighbors[(int)direction] = neighbor;

    /// <summary>All bubbles of one colour that hang together with this one, which comes first.</summary>
    public IReadOnlyList<LevelGridSlot> GetGroup()
    {
        List<LevelGridSlot> group = [this];
        for (var next = 0; next < group.Count; next++)
        {
            foreach (var neighbor in group[next].Neighbors)
            {
                if (neighbor.Item?.Type == Item?.Type && !group.Contains(neighbor))
                    group.Add(neighbor);
            }
        }
        return group;
    }
}
