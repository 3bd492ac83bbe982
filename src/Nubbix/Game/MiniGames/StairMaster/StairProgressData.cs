namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>
/// The progress that a run keeps across a respawn. CurrentSpeed is in seconds per hop. ColorData is the colour scheme that the run changed to since its last
/// respawn; the default value stands for the first scheme.
/// </summary>
public sealed record StairProgressData(int Score, int StairsScore, float CurrentSpeed, ColorData ColorData, int Stage, string CompanionName)
{
    public static readonly StairProgressData NewRun = new(0, 0, 1, default, 1, StairMasterBallControllerProvider.Pet);
}
