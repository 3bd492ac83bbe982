/*
 * Points the hand at a good first move once the board is idle, and sends it away when the score
 * changes.
 */
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>Shows the tutorial hand on the first board's largest group until the player scores.</summary>
public sealed class BubbleSmileTutorial(HelpingHand hand, Level level, IMiniGameProgressManager progress, Waits waits, TimeScale pace) : IInitializable
{
    public void Initialize()
    {
        progress.OnScoreChange.AddListener(_ => hand.Leave());
        waits.Forget(Show);
    }

    private async Task Show()
    {
        await waits.Until(() => level.IsIdle);
        await waits.Delay(0.2, pace);
        // The player may have scored during the waits, after which the hand would only get in the
        // way.
        if (progress.GetScore() > 0)
            return;
        var slot = level.Grid.PlayZone.MaxBy(slot => slot.GetGroup().Count)!;
        // Slot places count from the screen's centre, hence the added half screen.
        hand.Tap(() => Camera.Screen / 2 + slot.Place);
    }
}
