namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>The progress that a run keeps across a respawn. CurrentSpeed is in seconds per hop.</summary>
public sealed record StairProgressData(int Score, int StairsScore, float CurrentSpeed, ColorData ColorData, int Stage, string CompanionName)
{
    public static readonly StairProgressData NewRun = new(0, 0, 1, ColorData.Palette[0], 1, StairMasterBallControllerProvider.Pet);
}
