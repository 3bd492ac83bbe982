namespace Nubbix.Game.Services.MiniGames;

/// <summary>The mini games, named like their scenes. Values 5 to 13 are placeholders without a scene. Saved as numbers and as names: rename none.</summary>
public enum MiniGameType
{
    MusicAndDance = 0, StairMaster = 1, Plank = 2, StuffNinja = 3, BubbleSmile = 4,
    MoonHop = 5, StarCatch, HeartMatch, SunChase, TimeTrial, SproutRace, GiftHunt, LampLighter, GearWorks,
    Snake = 14,
}
