namespace Nubbix.Game.Services.MiniGames;

/// <summary>Each name is that of the game's scene. Values 5 to 13 are placeholders, which have none.</summary>
public enum MiniGameType
{
    MusicAndDance = 0, StairMaster = 1, Plank = 2, StuffNinja = 3, BubbleSmile = 4,
    MoonHop = 5, StarCatch, HeartMatch, SunChase, TimeTrial, SproutRace, GiftHunt, LampLighter, GearWorks,
    Snake = 14,
}
