namespace Nubbix.Services.Analytics;

public static class AnalyticsServiceInstaller
{
    public static void Install(Container container)
    {
        container.Lazy<Tessaro>();
        container.Lazy<EventJournal>();
        container.Lazy<AnalyticsService>();
    }
}
