using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Ends the player's first round of the dance game after a few notes.</summary>
public sealed class TutorialMusicAndDanceScoreManager : CountingTutorialManager
{
    public TutorialMusicAndDanceScoreManager(int pointsCount, MusicAndDanceUI notes, MiniGameModalProcessor modals, PlayTime time, Waits waits)
        : base(pointsCount, modals, time, waits) => notes.OnNoteSorted.AddListener(Count);
}
