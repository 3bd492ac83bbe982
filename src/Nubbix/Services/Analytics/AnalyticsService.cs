/*
 * Accepts analytics calls from the moment it is constructed and holds them as closures until
 * Bootstrap has registered the modules and started the session. Bootstrap then replays them in
 * order, and later calls go straight through.
 */
namespace Nubbix.Services.Analytics;

/// <summary>Queues events until the analytics modules are initialized, then forwards them in order.</summary>
public sealed class AnalyticsService(Analytics analytics, Tessaro tessaro, Jotbox jotbox, CloudAnalyticsModule cloud, AttributionAnalyticsModule attribution, Waits waits) : IAnalyticsService
{
    private readonly List<Action> _deferredEventsPull = [];
    private bool _isInitialized;

    public Task Bootstrap()
    {
        jotbox.Initialize();
        if (tessaro.IsInitialized)
            analytics.RegisterAnalyticsModule(new JotboxAnalyticsModule(jotbox));
        analytics.RegisterAnalyticsModule(attribution);
        cloud.Open();
        analytics.RegisterAnalyticsModule(cloud);
        // Must follow the registrations, because the session's first events reach only modules
        // that are already registered.
        analytics.Initialize();
        waits.Forget(attribution.FillAttribution);

        // Set before the replay, so that a call made during it is forwarded directly and doesn't
        // modify the list being enumerated.
        _isInitialized = true;
        foreach (var track in _deferredEventsPull)
            track();
        _deferredEventsPull.Clear();
        return Task.CompletedTask;
    }

    /// <summary>
    /// A deferred event keeps a reference to its parameters and gets its session values at replay,
    /// not when it was queued.
    /// </summary>
    public void TrackEvent(string category, string action, Dictionary<string, object>? parameters = null, Dictionary<string, object>? options = null) =>
        RunOrDefer(() => analytics.TrackEvent(category, action, parameters));

    public void SetUserProperty(string key, object value) => RunOrDefer(() => analytics.SetUserProperty(key, value));
    public void SetUserId(string userId) => RunOrDefer(() => analytics.SetUserId(userId));

    /// <summary>Always empty: only a third-party analytics service would assign this id.</summary>
    public Task<string> GetAppInstanceID() => Task.FromResult("");

    private void RunOrDefer(Action track)
    {
        if (_isInitialized)
            track();
        else
            _deferredEventsPull.Add(track);
    }
}
