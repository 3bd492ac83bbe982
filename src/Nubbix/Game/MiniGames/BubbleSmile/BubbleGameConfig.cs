using Nubbix.Game.MiniGames.BubbleSmile.Controls;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>How large the board is, and how it is played.</summary>
public sealed record BubbleGameConfig(int Columns, int Rows, ControlType ControlType);
