namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Ends the player's first round of the snake game after a few friends have joined.</summary>
public sealed class TutorialSnakeScoreManager : CountingTutorialManager
{
    public TutorialSnakeScoreManager(int score, IMiniGameProgressManager progress, MiniGameModalProcessor modals, PlayTime time, Waits waits)
        : base(score, modals, time, waits, resultDelay: 1) => progress.OnScoreChange.AddListener(_ => Count());
}
