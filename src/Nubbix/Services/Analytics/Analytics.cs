using System.Globalization;

namespace Nubbix.Services.Analytics;

/// <summary>Hears who the player is.</summary>
public interface IUserIdTracker { void SetUserId(string userId); }

public interface IUserPropsTracker { void SetUserProperty(string name, object value); }

public interface IEventsTracker { void TrackEvent(string category, string action, IReadOnlyDictionary<string, object> parameters); }

/// <summary>Hands what the game tells to every module that wants to hear it. One that fails keeps nothing from the others, nor from the game.</summary>
public sealed class Analytics(Session session, Log log)
{
    private readonly List<object> _modules = [];

    public void RegisterAnalyticsModule(object module) => _modules.Add(module);

    /// <summary>Begins the session, which the modules hear of.</summary>
    public void Initialize()
    {
        var cohort = session.Initialize();
        if (!session.IsNew)
            return;
        SetUserProperty("session_number", session.Number);
        if (cohort is not null)
        {
            TrackEvent("session", "first", cohort);
            SetUserPropertiesBulk(WithSession(cohort));
        }
        TrackEvent("session", "started");
    }

    public void SetUserId(string userId) => Tell<IUserIdTracker>(module => module.SetUserId(userId));
    public void SetUserProperty(string name, object value) => Tell<IUserPropsTracker>(module => module.SetUserProperty(name, value));

    public void SetUserPropertiesBulk(IReadOnlyDictionary<string, object> userProps)
    {
        foreach (var (name, value) in userProps)
            SetUserProperty(name, value);
    }

    public void TrackEvent(string category, string action, IReadOnlyDictionary<string, object>? parameters = null)
    {
        var all = WithSession(parameters ?? new Dictionary<string, object>());
        Tell<IEventsTracker>(module => module.TrackEvent(category, action, all));
    }

    private Dictionary<string, object> WithSession(IReadOnlyDictionary<string, object> parameters) => new(parameters)
    {
        ["session_number"] = session.Number.ToString(CultureInfo.InvariantCulture),
        ["retention_day"] = session.RetentionDay.ToString(CultureInfo.InvariantCulture),
    };

    private void Tell<T>(Action<T> tell)
    {
        foreach (var module in _modules.OfType<T>())
        {
            try
            {
                tell(module);
            }
            catch (Exception exception)
            {
                log.Error($"{module!.GetType().Name} can't take what it is told", exception);
            }
        }
    }
}
