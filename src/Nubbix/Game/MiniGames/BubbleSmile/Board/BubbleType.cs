namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>Bubble colours, each with its own face. The names are also the texture names.</summary>
public enum BubbleType { Black, Blue, Brown, Green, Orange, Pink, Purple, Red, White, Yellow }
