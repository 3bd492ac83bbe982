using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

public enum ControlType { QueueGeneration, GroupsSelection, Match3, SingleTap, GroupTap }

/// <summary>Turns pointer input into moves. Called only while the board is idle. The slot is null outside the board; the place is in UI units from the screen's centre.</summary>
public interface ILevelControl
{
    void Begin(LevelGridSlot? slot, Vector2 place) { }

    /// <summary>Called every frame while the pointer is down, even if it doesn't move, and for each point on the path of a fast swipe.</summary>
    void Move(LevelGridSlot? slot, Vector2 place) { }

    void End(LevelGridSlot? slot, Vector2 place) { }
}
