using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

/// <summary>A swipe over three adjacent bubbles rotates them in the swipe's direction.</summary>
public sealed class QueueGenerationControl(Level level) : ILevelControl
{
    /// <summary>Slots selected by the current swipe; null once it has rotated them.</summary>
    private List<LevelGridSlot>? _slotsQueue;

    public void Begin(LevelGridSlot? slot, Vector2 place)
    {
        _slotsQueue = [];
        Move(slot, place);
    }

    public void Move(LevelGridSlot? slot, Vector2 place)
    {
        if (_slotsQueue is not { } queue || slot is null || queue.Count > 0 && !queue.GetIntersectingNeighbors().Contains(slot))
            return;
        queue.Add(slot);
        level.UnhighlightAll();
        if (queue.Count == Triangles.Corners)
        {
            _slotsQueue = null;
            level.Swap(queue);
            return;
        }
        level.Pick(queue);
        foreach (var next in queue.GetIntersectingNeighbors())
            next.Item!.Highlight = HighlightType.White;
    }

    public void End(LevelGridSlot? slot, Vector2 place)
    {
        _slotsQueue = null;
        level.UnhighlightAll();
    }
}
