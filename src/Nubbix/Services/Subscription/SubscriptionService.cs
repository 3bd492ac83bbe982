namespace Nubbix.Services.Subscription;

public interface ISubscriptionService
{
    void Bootstrap();
}

/// Nothing can be subscribed to without a store.
public sealed class SubscriptionService : ISubscriptionService
{
    public void Bootstrap() { }
}

public static class SubscriptionServiceInstaller
{
    public static void Install(Container container) => container.Single<SubscriptionService>();
}
