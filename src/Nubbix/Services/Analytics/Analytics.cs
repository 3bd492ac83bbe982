/*
 * Fans each analytics call out to the registered modules, in registration order. A module
 * implements only the tracker interfaces it needs, and Dispatch picks the recipients by interface.
 * Events get the session number and retention day added on the way. Modules must be registered
 * before Initialize, as its first events aren't kept for latecomers.
 */
using System.Globalization;

namespace Nubbix.Services.Analytics;

/// <summary>An analytics module that receives the user id.</summary>
public interface IUserIdTracker { void SetUserId(string userId); }

public interface IUserPropsTracker { void SetUserProperty(string name, object value); }

public interface IEventsTracker { void TrackEvent(string category, string action, IReadOnlyDictionary<string, object> parameters); }

/// <summary>Forwards events and user properties to all registered modules. A module that throws is logged and doesn't affect the others.</summary>
public sealed class Analytics(Session session, Log log)
{
    private readonly List<object> _modules = [];

    public void RegisterAnalyticsModule(object module) => _modules.Add(module);

    /// <summary>Starts the session and sends its first events.</summary>
    public void Initialize()
    {
        var cohort = session.Initialize();
        // A launch that continues an earlier session sends nothing here.
        if (!session.IsNew)
            return;
        SetUserProperty("session_number", session.Number);
        // With a cohort, "first" goes out before "started", and the cohort's values also become
        // user properties.
        if (cohort is not null)
        {
            TrackEvent("session", "first", cohort);
            SetUserPropertiesBulk(WithSession(cohort));
        }
        TrackEvent("session", "started");
    }

    public void SetUserId(string userId) => Dispatch<IUserIdTracker>(module => module.SetUserId(userId));
    public void SetUserProperty(string name, object value) => Dispatch<IUserPropsTracker>(module => module.SetUserProperty(name, value));

    public void SetUserPropertiesBulk(IReadOnlyDictionary<string, object> userProps)
    {
        foreach (var (name, value) in userProps)
            SetUserProperty(name, value);
    }

    public void TrackEvent(string category, string action, IReadOnlyDictionary<string, object>? parameters = null)
    {
        // Merged once, so all event modules receive the same dictionary instance.
        var all = WithSession(parameters ?? new Dictionary<string, object>());
        Dispatch<IEventsTracker>(module => module.TrackEvent(category, action, all));
    }

    /// <summary>
    /// Copies the caller's dictionary instead of changing it. The two session entries replace any
    /// values the caller passed under the same keys.
    /// </summary>
    private Dictionary<string, object> WithSession(IReadOnlyDictionary<string, object> parameters) => new(parameters)
    {
        ["session_number"] = session.Number.ToString(CultureInfo.InvariantCulture),
        ["retention_day"] = session.RetentionDay.ToString(CultureInfo.InvariantCulture),
    };

    private void Dispatch<T>(Action<T> call)
    {
        foreach (var module in _modules.OfType<T>())
        {
            // The try is inside the loop so that one module's exception doesn't keep the call from
            // the modules after it.
            try
            {
                call(module);
            }
            catch (Exception exception)
            {
                log.Error($"{module!.GetType().Name} failed to handle an analytics call", exception);
            }
        }
    }
}
