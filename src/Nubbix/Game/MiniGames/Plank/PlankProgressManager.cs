using System.Globalization;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Tracks the planks, points and score multiplier of the current round.</summary>
public sealed class PlankProgressManager(PlankCompanionManager companions, IMiniGameProgressManager progress, IAnalyticsService analytics)
{
    /// <summary>Number of planks that have landed on a roof.</summary>
    public int BuildingCounter { get; private set; }

    public int Score => progress.GetScore();

    /// <summary>Points for the last plank that landed.</summary>
    public int LastDelta { get; private set; }
    public BubbleText BubbleText { get; private set; }

    /// <summary>The score multiplier: 1 plus the number of friends found.</summary>
    public int ScoreMultiplier => companions.ActiveCompanionsCount + 1;

    public bool IsMaxMultiplier => companions.ActiveCompanionsCount == PlankCompanionManager.CompanionCount;

    public void AddScore(int deltaScore, BubbleText bubbleText)
    {
        if (deltaScore <= 0)
            return;
        BuildingCounter++;
        (LastDelta, BubbleText) = (deltaScore, bubbleText);
        progress.AddScore(deltaScore);
        analytics.TrackEvent("plank", "building_completed", new Dictionary<string, object> { ["level"] = BuildingCounter.ToString(CultureInfo.InvariantCulture) });
    }
}
