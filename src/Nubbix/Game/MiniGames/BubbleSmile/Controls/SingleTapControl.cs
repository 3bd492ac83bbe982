/*
 * On release, rotates the touched slot with its two neighbours nearest to the pointer.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

/// <summary>A tap between three bubbles rotates them clockwise.</summary>
public sealed class SingleTapControl(Level level) : ILevelControl
{
    public void End(LevelGridSlot? slot, Vector2 place)
    {
        if (slot is null)
            return;
        // Takes 3 - 1 = 2 neighbours, because the touched slot is the third corner.
        LevelGridSlot[] selected = [.. slot.Neighbors.OrderBy(neighbor => Vector2.DistanceSquared(neighbor.Place, place)).Take(Triangles.Corners - 1), slot];
        level.Swap(selected.Clockwise());
    }
}
