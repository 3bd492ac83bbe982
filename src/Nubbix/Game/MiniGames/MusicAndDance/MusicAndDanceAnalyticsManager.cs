using System.Globalization;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Sends the score's milestones to analytics.</summary>
public sealed class MusicAndDanceAnalyticsManager(IMiniGameProgressManager progress, IAnalyticsService analytics) : IInitializable
{
    public void Initialize() => progress.OnScoreChange.AddListener(score =>
    {
        if (score % 10 == 0 || score % 5 == 0 && score < 26)
            analytics.TrackEvent("music", "game_notes_completed", new Dictionary<string, object> { ["level"] = score.ToString(CultureInfo.InvariantCulture) });
    });
}
