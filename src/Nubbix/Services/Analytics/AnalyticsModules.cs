using System.Text.Json;

namespace Nubbix.Services.Analytics;

/// <summary>Forwards analytics calls to Jotbox, the in-house event collector.</summary>
public sealed class JotboxAnalyticsModule(Jotbox jotbox) : IUserIdTracker, IUserPropsTracker, IEventsTracker
{
    public void SetUserId(string userId) => jotbox.SetUserProperty("user_id", userId);
    public void SetUserProperty(string name, object value) => jotbox.SetUserProperty(name, value);
    public void TrackEvent(string category, string action, IReadOnlyDictionary<string, object> parameters) => jotbox.TrackEvent($"{category}_{action}", parameters);
}

/// <summary>An install attribution provider: knows which ad campaign brought the player to the game.</summary>
public interface IAttribution
{
    /// <summary>The provider's id for this installation; empty if there is none.</summary>
    string Id { get; }

    /// <summary>Returns the attribution data; throws if it can't be determined.</summary>
    Task<IReadOnlyDictionary<string, string>> Find();
    void SetUserId(string userId);
    void TrackEvent(string name, IReadOnlyDictionary<string, string> parameters);
}

/// <summary>The default provider, for a game that isn't advertised: no attribution data.</summary>
public sealed class NoAttribution : IAttribution
{
    public string Id => "";
    public Task<IReadOnlyDictionary<string, string>> Find() => Task.FromResult<IReadOnlyDictionary<string, string>>(new Dictionary<string, string>());
    public void SetUserId(string userId) { }
    public void TrackEvent(string name, IReadOnlyDictionary<string, string> parameters) { }
}

/// <summary>Sends purchase events (and no others) to the attribution provider, and publishes its attribution data as user properties.</summary>
public sealed class AttributionAnalyticsModule(IAttribution attribution, Analytics analytics, Storage store, Waits waits, Log log) : IUserIdTracker, IEventsTracker
{
    private const string CacheKey = "AF_ATTRIBUTION_CACHE";
    private const double Timeout = 8;

    private static readonly Dictionary<string, string> NotFetched = new() { ["af_status"] = "NotFetchedByTimeout" };
    private static readonly HashSet<string> Permitted = ["purchase_success", "purchase_subscription_success", "purchase_in_app_success"];
    private static readonly (string Property, string Source)[] PropertyMap =
        [("af_status", "af_status"), ("af_media_source", "media_source"), ("af_campaign", "campaign"), ("af_campaign_id", "campaign_id")];

    public void SetUserId(string userId) => attribution.SetUserId(userId);

    public void TrackEvent(string category, string action, IReadOnlyDictionary<string, object> parameters)
    {
        if (Permitted.Contains($"{category}_{action}"))
            attribution.TrackEvent($"{category}_{action}", parameters.ToDictionary(parameter => parameter.Key, parameter => $"{parameter.Value}"));
    }

    /// <summary>Fetches the attribution and sets the user properties. It may take 8 seconds, so startup doesn't await it.</summary>
    public async Task FillAttribution()
    {
        var fetching = Fetch();
        if (!fetching.IsCompleted)
            await await Task.WhenAny(fetching, waits.Delay(Timeout));
        var found = fetching.IsCompleted && await fetching is { Count: > 0 } fetched ? fetched : NotFetched;
        log.Message($"ATTRIBUTION: {JsonSerializer.Serialize(found)}");
        analytics.SetUserPropertiesBulk(PropertyMap.Where(entry => found.ContainsKey(entry.Source)).ToDictionary(entry => entry.Property, entry => (object)found[entry.Source]));
    }

    /// <summary>Fetches and caches the attribution. On failure, returns the cached one, if any.</summary>
    private async Task<IReadOnlyDictionary<string, string>?> Fetch()
    {
        try
        {
            var found = await waits.Await(attribution.Find());
            if (found.Count > 0)
                store.Save(CacheKey, JsonSerializer.Serialize(found));
            return found;
        }
        catch (Exception exception) when (!waits.Owner.IsEnded)
        {
            log.Warning($"Attribution not fetched: {exception.Message}");
            return store.Read<Dictionary<string, string>>(CacheKey);
        }
    }
}
