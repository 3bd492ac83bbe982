/*
 * Reports the board's swaps and matches to analytics through listeners that Initialize adds to the
 * level; a match also carries its number of slots.
 */
using Nubbix.Game.MiniGames.BubbleSmile.Board;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.MiniGames.BubbleSmile;

public sealed class BubbleSmileAnalyticsManager(Level level, IAnalyticsService analytics) : IInitializable
{
    public void Initialize()
    {
        level.OnSwap.AddListener(() => analytics.TrackEvent("bubble_smile", "swap"));
        level.OnMatch.AddListener(slots => analytics.TrackEvent("bubble_smile", "match", new Dictionary<string, object> { ["slots_match"] = slots.Count }));
    }
}
