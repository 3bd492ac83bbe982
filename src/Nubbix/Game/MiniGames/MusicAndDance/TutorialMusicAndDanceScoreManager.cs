using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Ends the player's first round of the dance game after a few notes.</summary>
public sealed class TutorialMusicAndDanceScoreManager : CountingTutorialManager
{
    public TutorialMusicAndDanceScoreManager(int pointsCount, MusicAndDanceUI notes, MiniGameModalProcessor modals, Waits waits, TimeScale pace)
        : base(pointsCount, modals, waits, pace) => notes.OnNoteSorted.AddListener(Count);
}
