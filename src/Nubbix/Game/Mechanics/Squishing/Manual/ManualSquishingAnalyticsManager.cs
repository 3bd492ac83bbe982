using Nubbix.Services.Analytics;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>Sends an analytics event while the pet is squished, at most once every two seconds.</summary>
public sealed class ManualSquishingAnalyticsManager(ManualSquishingManager squishingManager, IAnalyticsService analyticsService, Clock clock) : IInitializable
{
    private static readonly TimeSpan SendDelay = TimeSpan.FromSeconds(2);

    private TimeSpan _timeToSendEvent;

    public void Initialize() => squishingManager.OnSquishing.AddListener(HandleSquishing);

    private void HandleSquishing(ManualSquishingEvent squishing)
    {
        if (clock.SinceStart < _timeToSendEvent)
            return;
        analyticsService.TrackEvent("mood", "squishing_action");
        _timeToSendEvent = clock.SinceStart + SendDelay;
    }
}
