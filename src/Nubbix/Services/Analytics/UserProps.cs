/*
 * Keeps both collections in memory and writes the whole changed one to the store on each update.
 * Initialize replaces them with the stored state, so it has to run before the first update.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Nubbix.Services.Analytics;

/// <summary>Stores this installation's user properties and event counts.</summary>
public sealed class UserProps(Storage store)
{
    private const string PropertiesKey = "USER_PROPERTIES";
    private const string CountersKey = "EVENT_COUNTERS";

    public JsonObject UserProperties { get; private set; } = [];
    public Dictionary<string, int> EventCounters { get; private set; } = [];

    public void Initialize()
    {
        UserProperties = store.Read<JsonObject>(PropertiesKey) ?? [];
        EventCounters = store.Read<Dictionary<string, int>>(CountersKey) ?? [];
    }

    public void SetUserProperty(string name, JsonNode? value)
    {
        // The node must not belong to another JSON object yet, or the assignment throws.
        UserProperties[name] = value;
        store.Save(PropertiesKey, UserProperties.ToJsonString());
    }

    public void TrackEvent(string eventName)
    {
        // An event not seen before counts from 0, so its first occurrence stores 1.
        EventCounters[eventName] = EventCounters.GetValueOrDefault(eventName) + 1;
        store.Save(CountersKey, JsonSerializer.Serialize(EventCounters));
    }
}
