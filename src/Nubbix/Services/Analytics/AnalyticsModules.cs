using System.Text.Json;

namespace Nubbix.Services.Analytics;

/// <summary>Leads what the game tells to the house's own collector.</summary>
public sealed class JotboxAnalyticsModule(Jotbox jotbox) : IUserIdTracker, IUserPropsTracker, IEventsTracker
{
    public void SetUserId(string userId) => jotbox.SetUserProperty("user_id", userId);
    public void SetUserProperty(string name, object value) => jotbox.SetUserProperty(name, value);
    public void TrackEvent(string category, string action, IReadOnlyDictionary<string, object> parameters) => jotbox.TrackEvent($"{category}_{action}", parameters);
}

/// <summary>Whoever knows by which advert a player found the game.</summary>
public interface IAttribution
{
    /// <summary>Ends when it is known; fails when it can't be.</summary>
    Task<IReadOnlyDictionary<string, string>> Find();
    void SetUserId(string userId);
    void TrackEvent(string name, IReadOnlyDictionary<string, string> parameters);
}

/// <summary>A game that isn't advertised is found by chance.</summary>
public sealed class NoAttribution : IAttribution
{
    public Task<IReadOnlyDictionary<string, string>> Find() => Task.FromResult<IReadOnlyDictionary<string, string>>(new Dictionary<string, string>());
    public void SetUserId(string userId) { }
    public void TrackEvent(string name, IReadOnlyDictionary<string, string> parameters) { }
}

/// <summary>Tells who brought the player here of his purchases only, and everybody else who that was.</summary>
public sealed class AttributionAnalyticsModule(IAttribution attribution, Analytics analytics, Storage store, Waits waits, Log log) : IUserIdTracker, IEventsTracker
{
    private const string CacheKey = "AF_ATTRIBUTION_CACHE";
    private const double Timeout = 8;

    private static readonly Dictionary<string, string> NotFetched = new() { ["af_status"] = "NotFetchedByTimeout" };
    private static readonly HashSet<string> Permitted = ["purchase_success", "purchase_subscription_success", "purchase_in_app_success"];
    private static readonly (string Property, string Source)[] Told =
        [("af_status", "af_status"), ("af_media_source", "media_source"), ("af_campaign", "campaign"), ("af_campaign_id", "campaign_id")];

    public void SetUserId(string userId) => attribution.SetUserId(userId);

    public void TrackEvent(string category, string action, IReadOnlyDictionary<string, object> parameters)
    {
        if (Permitted.Contains($"{category}_{action}"))
            attribution.TrackEvent($"{category}_{action}", parameters.ToDictionary(parameter => parameter.Key, parameter => $"{parameter.Value}"));
    }

    /// <summary>It may take up to 8 seconds, so the start doesn't wait for it.</summary>
    public async Task FillAttribution()
    {
        var fetching = Fetch();
        if (!fetching.IsCompleted)
            await await Task.WhenAny(fetching, waits.Delay(Timeout));
        var found = (fetching.IsCompleted ? await fetching : null) ?? NotFetched;
        log.Message($"ATTRIBUTION: {JsonSerializer.Serialize(found)}");
        analytics.SetUserPropertiesBulk(Told.Where(told => found.ContainsKey(told.Source)).ToDictionary(told => told.Property, told => (object)found[told.Source]));
    }

    /// <summary>After a failure, the attribution of an earlier run, if there is one.</summary>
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
