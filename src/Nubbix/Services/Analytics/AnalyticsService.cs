namespace Nubbix.Services.Analytics;

/// <summary>Holds events back until the journal is open, then passes them on in their order.</summary>
public sealed class AnalyticsService(EventJournal journal) : IAnalyticsService
{
    private readonly List<Action> _deferredEventsPull = [];
    private bool _isInitialized;

    public Task Bootstrap()
    {
        journal.Open();
        _isInitialized = true;
        foreach (var track in _deferredEventsPull)
            track();
        _deferredEventsPull.Clear();
        return Task.CompletedTask;
    }

    public void TrackEvent(string category, string action, Dictionary<string, object>? parameters = null, Dictionary<string, object>? options = null)
    {
        if (_isInitialized)
            journal.Add($"{category}_{action}", parameters);
        else
            _deferredEventsPull.Add(() => TrackEvent(category, action, parameters, options));
    }

    public void SetUserProperty(string key, object value) => journal.SetUserProperty(key, value);
    public void SetUserId(string userId) => SetUserProperty("user_id", userId);
}
