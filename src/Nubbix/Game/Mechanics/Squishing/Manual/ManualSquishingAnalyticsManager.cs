using Nubbix.Services.Analytics;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>Tells that the pet is being squished, now and then.</summary>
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
