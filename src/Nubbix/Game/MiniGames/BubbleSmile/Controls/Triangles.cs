using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

/// <summary>Helpers for triangles of three adjacent slots, whose bubbles can be rotated.</summary>
public static class Triangles
{
    public const int Corners = 3;

    /// <summary>Returns the slots that are adjacent to all of the given slots.</summary>
    public static IEnumerable<LevelGridSlot> GetIntersectingNeighbors(this IReadOnlyList<LevelGridSlot> slots) =>
        slots[0].Neighbors.Where(neighbor => slots.All(slot => slot.Neighbors.Contains(neighbor)));

    /// <summary>Sorts a triangle's slots clockwise.</summary>
    public static IEnumerable<LevelGridSlot> Clockwise(this IReadOnlyList<LevelGridSlot> slots)
    {
        var top = slots.Min(slot => slot.Row);
        return slots.OrderBy(slot => slot.Row).ThenBy(slot => slot.Row == top ? slot.Column : -slot.Column);
    }
}
