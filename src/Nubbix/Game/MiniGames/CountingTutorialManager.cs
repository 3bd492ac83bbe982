namespace Nubbix.Game.MiniGames;

/// <summary>Ends the first round <paramref name="resultDelay"/> seconds after the player has done an action a given number of times.</summary>
public abstract class CountingTutorialManager(int count, MiniGameModalProcessor modals, PlayTime time, Waits waits, double resultDelay = 0.5) : TutorialManagerBase(modals)
{
    private int _left = count;

    protected void Count()
    {
        if (--_left == 0)
            waits.Forget(End());
    }

    private async Task End()
    {
        await time.Delay(resultDelay);
        ShowRewardScreen();
    }
}
