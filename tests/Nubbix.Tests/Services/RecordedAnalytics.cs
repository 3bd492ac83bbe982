/*
 * Appends each tracked event to a list in call order, so a test can check what was reported; the
 * other service calls have no effect and complete at once.
 */
using Nubbix.Services.Analytics;

namespace Nubbix.Tests.Services;

/// <summary>Fake analytics service that records events instead of sending them.</summary>
internal sealed class RecordedAnalytics : IAnalyticsService
{
    public List<(string Category, string Action, Dictionary<string, object>? Parameters)> Events { get; } = [];

    /// <summary>
    /// Evaluated lazily: the result reads Events when it is enumerated, so clearing the list first
    /// changes it.
    /// </summary>
    public IEnumerable<string> ActionsOf(string category) => Events.Where(one => one.Category == category).Select(one => one.Action);

    public Task Bootstrap() => Task.CompletedTask;
    public void TrackEvent(string category, string action, Dictionary<string, object>? parameters = null, Dictionary<string, object>? options = null) =>
        Events.Add((category, action, parameters));
    public void SetUserProperty(string key, object value) { }
    public void SetUserId(string userId) { }
    public Task<string> GetAppInstanceID() => Task.FromResult("");
}
