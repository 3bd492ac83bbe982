namespace Nubbix.Services.Subscription;

public interface ISubscriptionService
{
    void Bootstrap();
    bool IsSubscribed { get; }
}

/// <summary>Nothing can be subscribed to without a store.</summary>
public sealed class SubscriptionService : ISubscriptionService
{
    public bool IsSubscribed => false;
    public void Bootstrap() { }
}

public static class SubscriptionServiceInstaller
{
    public static void Install(Container container) => container.Single<SubscriptionService>();
}
