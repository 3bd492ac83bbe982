using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>The more bubbles pop together, the more each of them is worth. A single one brings no time.</summary>
public sealed class MatchScoresCollector(Level level, IMiniGameProgressManager progress, TimerManager timer) : IInitializable
{
    public void Initialize() => level.OnMatch.AddListener(slots =>
    {
        progress.AddScore(Math.Max(1, 2 * slots.Count - 2));
        if (slots.Count > 1)
            timer.UpdateTime(slots.Count - 1);
    });
}
