namespace Nubbix.Services.Analytics;

/// <summary>The entry point through which all features report analytics events and user properties.</summary>
public interface IAnalyticsService
{
    Task Bootstrap();
    void TrackEvent(string category, string action, Dictionary<string, object>? parameters = null, Dictionary<string, object>? options = null);
    void SetUserProperty(string key, object value);
    void SetUserId(string userId);

    /// <summary>Returns the id that an analytics service has assigned to this installation; empty if there is none.</summary>
    Task<string> GetAppInstanceID();
}
