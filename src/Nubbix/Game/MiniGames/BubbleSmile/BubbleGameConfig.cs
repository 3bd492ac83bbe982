using Nubbix.Game.MiniGames.BubbleSmile.Controls;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>The board's size and control scheme.</summary>
public sealed record BubbleGameConfig(int Columns, int Rows, ControlType ControlType);
