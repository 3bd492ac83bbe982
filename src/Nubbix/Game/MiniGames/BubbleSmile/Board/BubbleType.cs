namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>Each colour has a face of its own. The pictures are called by these names.</summary>
public enum BubbleType { Black, Blue, Brown, Green, Orange, Pink, Purple, Red, White, Yellow }
