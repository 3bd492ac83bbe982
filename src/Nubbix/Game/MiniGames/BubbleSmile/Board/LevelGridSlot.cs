using System.Numerics;

namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>The six neighbour directions on the screen: left, right, top left, top right, bottom left, bottom right.</summary>
public enum OffsetDirection { L, R, TL, TR, BL, BR }

/// <summary>One cell of the board. Rows count downwards; row 0 is the hidden spawn row.</summary>
public sealed class LevelGridSlot(int row, int column, Vector2 place)
{
    private readonly LevelGridSlot?[] _neighbors = new LevelGridSlot?[6];

    public int Row => row;
    public int Column => column;

    /// <summary>Position in UI units from the screen's centre.</summary>
    public Vector2 Place => place;

    public LevelItem? Item { get; set; }

    public IEnumerable<LevelGridSlot> Neighbors => _neighbors.OfType<LevelGridSlot>();

    public LevelGridSlot? GetNeighbor(OffsetDirection direction) => _neighbors[(int)direction];

    public void SetNeighbor(OffsetDirection direction, LevelGridSlot? neighbor) => _neighbors[(int)direction] = neighbor;

    /// <summary>Returns the connected slots with bubbles of this slot's colour (flood fill), starting with this slot.</summary>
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
