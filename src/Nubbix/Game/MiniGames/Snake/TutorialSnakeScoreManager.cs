namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Ends the first round after a few friends.</summary>
public sealed class TutorialSnakeScoreManager : CountingTutorialManager
{
    public TutorialSnakeScoreManager(int score, IMiniGameProgressManager progress, MiniGameModalProcessor modals, Waits waits, TimeScale pace)
        : base(score, modals, waits, pace) => progress.OnScoreChange.AddListener(_ => Count());
}
