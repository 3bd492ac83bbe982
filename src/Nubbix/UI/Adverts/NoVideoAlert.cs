/*
 * Answers a RewardedMissingSignal with an alert. NoVideoNotice subscribes when it is initialized
 * and queues NoVideoAlert among the root alerts, so code that finds no video only has to send the
 * signal.
 */
using System.Numerics;
using Nubbix.Services.Ads;

namespace Nubbix.UI.Adverts;

/// <summary>Tells the player that no rewarded video is available.</summary>
public sealed class NoVideoAlert : DefaultModal
{
    public static RectNode Template() => new NoVideoAlert().BuildHeld(Peek.Puzzled, "advert/none", new Vector2(580, 340), hasCross: true, BodyText("advert/none-story", new Vector2(480, 130), -40));
}

public sealed class NoVideoNotice([Inject(NavigatorId.RootAlerts)] QueueNavigator alerts, SignalBus signals) : IInitializable
{
    public void Initialize() => signals.Subscribe<RewardedMissingSignal>(() =>
    {
        // Repeated signals while the alert is showing add no second copy behind it.
        if (alerts.Current is not NoVideoAlert)
            alerts.Enqueue<NoVideoAlert>();
    });
}
