namespace Nubbix.Game.Services.MiniGames;

/// <summary>Each name is that of the game's scene.</summary>
public enum MiniGameType { MusicAndDance = 0, StairMaster = 1, Plank = 2, StuffNinja = 3, BubbleSmile = 4, Snake = 14 }
