namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Ends the player's first round of the plank game after a few roofs.</summary>
public sealed class TutorialPlankEntersManager : CountingTutorialManager
{
    public TutorialPlankEntersManager(int entersCount, PlankGameplayManager gameplay, MiniGameModalProcessor modals, PlayTime time, Waits waits)
        : base(entersCount, modals, time, waits) => gameplay.OnPlank.AddListener(Count);
}
