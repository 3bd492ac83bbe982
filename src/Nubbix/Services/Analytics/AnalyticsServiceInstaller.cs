/*
 * Registers the analytics service with its modules and the storage, device and session types
 * listed below.
 */
using Nubbix.Services.Network;

namespace Nubbix.Services.Analytics;

public static class AnalyticsServiceInstaller
{
    public static void Install(Container container)
    {
        // Addresses that were registered earlier win; None only fills the gap, so custom ones must
        // be in the container before Install.
        if (container.TryResolve<ServiceAddresses>() is null)
            container.Value(ServiceAddresses.None);
        container.Lazy<Storage>();
        container.Lazy<DeviceProps>();
        container.Lazy<UserProps>();
        container.Lazy<Tessaro>();
        container.Lazy<Session>();
        container.Lazy<Analytics>();
        container.Lazy<Jotbox>();
        container.Lazy<CloudAnalyticsModule>();
        container.Lazy<NoAttribution>();
        container.Lazy<AttributionAnalyticsModule>();
        container.Lazy<AnalyticsService>();
    }
}
