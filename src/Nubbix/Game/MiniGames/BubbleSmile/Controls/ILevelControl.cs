using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

public enum ControlType { QueueGeneration, GroupsSelection, Match3, SingleTap, GroupTap }

/// <summary>Turns what a finger does into moves. It is told only while the board rests, and the slot is null beside the board.</summary>
public interface ILevelControl
{
    void Begin(LevelGridSlot? slot, Vector2 place) { }

    /// <summary>Every frame while the finger is down, also at rest, and for each place that a quick stroke passes.</summary>
    void Move(LevelGridSlot? slot, Vector2 place) { }

    void End(LevelGridSlot? slot, Vector2 place) { }
}
