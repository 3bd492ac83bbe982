using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>Awards points and time for a match. Larger groups give more points per bubble; a single bubble gives no time.</summary>
public sealed class MatchScoresCollector(Level level, IMiniGameProgressManager progress, TimerManager timer) : IInitializable
{
    public void Initialize() => level.OnMatch.AddListener(slots =>
    {
        progress.AddScore(Math.Max(1, 2 * slots.Count - 2));
        if (slots.Count > 1)
            timer.UpdateTime(slots.Count - 1);
    });
}
