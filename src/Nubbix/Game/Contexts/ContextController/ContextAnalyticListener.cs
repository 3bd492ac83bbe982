/*
 * Listens for ContextChangeEventInfo and keeps a count per context name in the preferences. Each
 * tracked event includes the current opening in its count, so the first one for a context reports
 * 1.
 */
using Nubbix.Services.Analytics;
using Nubbix.Utils.Persistent;

namespace Nubbix.Game.Contexts.ContextController;

/// <summary>Tracks how often the player opens each context.</summary>
public sealed class ContextAnalyticListener(IAnalyticsService analytics, Preferences preferences, SignalBus signals) : IInitializable
{
    private readonly PersistentIntDictionary _counts = new(preferences, "numberOfContextChange");

    public void Initialize() => signals.Subscribe<ContextChangeEventInfo>(OnContextChanged);

    private void OnContextChanged(ContextChangeEventInfo change)
    {
        // Changes fired with the flag false are neither counted nor tracked.
        if (!change.IsChangedByButtons)
            return;
        var name = change.CurrentContextType.ToString();
        var count = _counts.Get(name, 0) + 1;
        analytics.TrackEvent("context", "opened", new() { ["name"] = name, ["count"] = count });
        _counts.Set(name, count);
    }
}
