namespace Nubbix.Services.Analytics;

/// <summary>What the player does, told by every feature in the same way.</summary>
public interface IAnalyticsService
{
    Task Bootstrap();
    void TrackEvent(string category, string action, Dictionary<string, object>? parameters = null, Dictionary<string, object>? options = null);
    void SetUserProperty(string key, object value);
    void SetUserId(string userId);

    /// <summary>Empty as long as nobody has named this installation.</summary>
    Task<string> GetAppInstanceID();
}
