using Nubbix.Services.Analytics;

namespace Nubbix.Tests.Services;

/// <summary>Keeps the game's events instead of sending them.</summary>
internal sealed class RecordedAnalytics : IAnalyticsService
{
    private readonly List<(string Category, string Action)> _events = [];

    public IEnumerable<string> ActionsOf(string category) => _events.Where(one => one.Category == category).Select(one => one.Action);

    public Task Bootstrap() => Task.CompletedTask;
    public void TrackEvent(string category, string action, Dictionary<string, object>? parameters = null, Dictionary<string, object>? options = null) => _events.Add((category, action));
    public void SetUserProperty(string key, object value) { }
    public void SetUserId(string userId) { }
    public Task<string> GetAppInstanceID() => Task.FromResult("");
}
