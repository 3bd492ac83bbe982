namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Ends the player's first round of the stair game after a few stairs.</summary>
public sealed class TutorialStairsManager : CountingTutorialManager
{
    public TutorialStairsManager(int stairsCount, StairSpawner spawner, MiniGameModalProcessor modals, Waits waits, TimeScale pace)
        : base(stairsCount, modals, waits, pace) => spawner.OnStairSpawn.AddListener(Count);
}
