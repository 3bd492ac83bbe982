using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

/// <summary>Three slots that touch each other can turn round their middle.</summary>
public static class Triangles
{
    public const int Corners = 3;

    /// <summary>The slots that touch all of these.</summary>
    public static IEnumerable<LevelGridSlot> GetIntersectingNeighbors(this IReadOnlyList<LevelGridSlot> slots) =>
        slots[0].Neighbors.Where(neighbor => slots.All(slot => slot.Neighbors.Contains(neighbor)));

    /// <summary>In this order they turn as a clock does.</summary>
    public static IEnumerable<LevelGridSlot> Clockwise(this IReadOnlyList<LevelGridSlot> slots)
    {
        var top = slots.Min(slot => slot.Row);
        return slots.OrderBy(slot => slot.Row).ThenBy(slot => slot.Row == top ? slot.Column : -slot.Column);
    }
}
