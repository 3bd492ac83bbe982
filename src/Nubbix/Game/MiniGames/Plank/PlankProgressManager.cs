using System.Globalization;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>What the player has achieved in this play.</summary>
public sealed class PlankProgressManager(PlankCompanionManager companions, IMiniGameProgressManager progress, IAnalyticsService analytics)
{
    /// <summary>Planks that have landed.</summary>
    public int BuildingCounter { get; private set; }

    /// <summary>What the last landed plank brought.</summary>
    public int LastDelta { get; private set; }
    public BubbleText BubbleText { get; private set; }

    /// <summary>Every friend who comes along counts.</summary>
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
