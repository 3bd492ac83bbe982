namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Ends the player's first round of the stair game after a few stairs.</summary>
public sealed class TutorialStairsManager : CountingTutorialManager
{
    public TutorialStairsManager(int stairsCount, StairSpawner spawner, MiniGameModalProcessor modals, PlayTime time, Waits waits)
        : base(stairsCount, modals, time, waits) => spawner.OnStairSpawn.AddListener(Count);
}
