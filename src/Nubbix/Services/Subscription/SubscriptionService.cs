using Corvadel.InApp;
using Nubbix.Services.InApp;

namespace Nubbix.Services.Subscription;

/// <summary>Tracks whether the player has a subscription (the daily parcel).</summary>
public interface ISubscriptionService
{
    void Bootstrap();
    bool IsSubscribed { get; set; }
}

/// <summary>Saves nothing: the store reports subscriptions again at every start.</summary>
public sealed class SubscriptionService(SignalBus signals) : ISubscriptionService
{
    public bool IsSubscribed { get; set; }

    public void Bootstrap() => signals.Subscribe<PurchaseReceiveSignal>(signal => IsSubscribed |= signal.PurchaseData.Type == ProductKind.Subscription);
}

public static class SubscriptionServiceInstaller
{
    public static void Install(Container container) => container.Single<SubscriptionService>();
}
