namespace Nubbix.Game.MiniGames;

/// <summary>Ends the first round half a second after the player has done an action a given number of times.</summary>
public abstract class CountingTutorialManager(int count, MiniGameModalProcessor modals, Waits waits, TimeScale pace) : TutorialManagerBase(modals)
{
    private const double ResultDelay = 0.5;

    private int _left = count;

    protected void Count()
    {
        if (--_left == 0)
            waits.Forget(End());
    }

    private async Task End()
    {
        await waits.Delay(ResultDelay, pace);
        ShowRewardScreen();
    }
}
