using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

/// <summary>A tap pops a bubble with its whole group.</summary>
public sealed class GroupTapControl(Level level, IMiniGameManager game) : ILevelControl
{
    public void End(LevelGridSlot? slot, Vector2 place)
    {
        if (slot is not null && !game.IsPaused)
            level.Pop(slot);
    }
}
