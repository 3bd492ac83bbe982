namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>What a run takes along when it goes on after a fall, on new stairs. The speed is the seconds of one hop.</summary>
public sealed record StairProgressData(int Score, int StairsScore, float CurrentSpeed, ColorData ColorData, int Stage, string CompanionName)
{
    public static readonly StairProgressData NewRun = new(0, 0, 1, ColorData.Palette[0], 1, StairMasterBallControllerProvider.Pet);
}
