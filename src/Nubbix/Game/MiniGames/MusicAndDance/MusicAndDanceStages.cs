using System.Globalization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Shows the result shortly after a stage's target score is reached, and sends the score milestones to analytics.</summary>
public sealed class MusicAndDanceStages(
    IMiniGameProgressManager progress, IMiniGameModalProcessor results, IRemoteConfigService remoteConfig, IAnalyticsService analytics, Waits waits, TimeScale pace) : IInitializable
{
    private const double ResultDelay = 0.5;

    private int _stage = 1;

    public int StageScoreCount { get; } = (int)remoteConfig.GetValue("musicAndDanceStageScoreCount").LongValue;

    public void Initialize() => progress.OnScoreChange.AddListener(score =>
    {
        if (score % 10 == 0 || score % 5 == 0 && score < 26)
            analytics.TrackEvent("music", "game_notes_completed", new Dictionary<string, object> { ["level"] = score.ToString(CultureInfo.InvariantCulture) });
        if (score < StageScoreCount * _stage)
            return;
        _stage++;
        waits.Forget(End);
    });

    private async Task End()
    {
        await waits.Delay(ResultDelay, pace);
        results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
    }
}
