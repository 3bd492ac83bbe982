namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Ends the player's first round of the snake game after a few friends have joined.</summary>
public sealed class TutorialSnakeScoreManager : CountingTutorialManager
{
    public TutorialSnakeScoreManager(int score, IMiniGameProgressManager progress, MiniGameModalProcessor modals, Waits waits, TimeScale pace)
        : base(score, modals, waits, pace, resultDelay: 1) => progress.OnScoreChange.AddListener(_ => Count());
}
