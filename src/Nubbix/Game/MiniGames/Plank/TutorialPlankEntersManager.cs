namespace Nubbix.Game.MiniGames.Plank;

/// <summary>The very first play ends after a few roofs.</summary>
public sealed class TutorialPlankEntersManager : TutorialManagerBase
{
    private const double Breath = 0.5;

    private readonly Waits _waits;
    private readonly TimeScale _pace;
    private int _entersLeft;

    public TutorialPlankEntersManager(int entersCount, PlankGameplayManager gameplay, MiniGameModalProcessor modals, Waits waits, TimeScale pace) : base(modals)
    {
        (_entersLeft, _waits, _pace) = (entersCount, waits, pace);
        gameplay.OnPlank.AddListener(HandleEntersIncreased);
    }

    private void HandleEntersIncreased()
    {
        if (--_entersLeft == 0)
            _waits.Forget(End());
    }

    private async Task End()
    {
        await _waits.Delay(Breath, _pace);
        ShowRewardScreen();
    }
}
