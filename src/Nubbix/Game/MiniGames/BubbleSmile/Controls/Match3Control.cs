/*
 * Keeps a picked origin and, once the pointer reaches one of its neighbours, a destination, and
 * swaps the two on release. Begin and Move change the pair through Pick, which also redraws the
 * highlight.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

/// <summary>Swaps two adjacent bubbles, by a drag from one to the other or by a tap on each.</summary>
public sealed class Match3Control(Level level) : ILevelControl
{
    /// <summary>
    /// _dest is set only together with _origin and is then one of its neighbours.
    /// </summary>
    private LevelGridSlot? _origin, _dest;

    public void Begin(LevelGridSlot? slot, Vector2 place)
    {
        if (slot is null)
            return;
        if (_origin is null)
            Pick(slot, null);
        else if (_origin.Neighbors.Contains(slot))
            Pick(_origin, slot);
    }

    public void Move(LevelGridSlot? slot, Vector2 place)
    {
        if (slot is null || _origin is null)
            return;
        if (slot == _origin)
            Pick(_origin, null);
        else if (_origin.Neighbors.Contains(slot))
            Pick(_origin, slot);
        else
            Pick(null, null);
    }

    public void End(LevelGridSlot? slot, Vector2 place)
    {
        // With only an origin, the release leaves it picked, so a later tap on a neighbour
        // completes the pair in Begin.
        if (_origin is not { } origin || _dest is not { } dest)
            return;
        Pick(null, null);
        level.Swap([origin, dest]);
    }

    private void Pick(LevelGridSlot? origin, LevelGridSlot? dest)
    {
        // Move arrives every frame, so an unchanged pair must not redraw the highlight.
        if ((origin, dest) == (_origin, _dest))
            return;
        (_origin, _dest) = (origin, dest);
        level.UnhighlightAll();
        level.Pick([.. new[] { origin, dest }.OfType<LevelGridSlot>()]);
    }
}
