using System.Text.Json;
using System.Text.Json.Nodes;
using Nubbix.Services.Network;

namespace Nubbix.Services.Analytics;

/// <summary>
/// Brings events and what changed of the player to the collector, in their order. What hasn't arrived is kept, also for the next start;
/// for a collector that never answers only the newest is.
/// </summary>
public sealed class Jotbox(Tessaro tessaro, ServiceAddresses addresses, Storage store, DataFolder folder, Waits waits, Clock clock, Log log) : IDisposable
{
    private const string FileName = "events-to-send.log";
    private const string ChangesKey = "JOTBOX/UP";
    private const int MostEvents = 1000, MostAtOnce = 200;
    private const double Interval = 4, SaveAfter = 0.5;

    private readonly Queue<string> _events = new();
    private JsonObject _changes = [];
    private long _firstEvent;
    private int _failures;
    private bool _isSaved = true;

    public int Waiting => _events.Count;

    public void Initialize()
    {
        if (!tessaro.CanStart(nameof(Jotbox), addresses.Collector))
            return;
        foreach (var line in folder.Read(FileName, ReadLines) ?? [])
            Enqueue(line);
        _changes = store.Read<JsonObject>(ChangesKey) ?? [];
        SetUserProperty("__last_session__", clock.UtcNow.ToUnixTimeMilliseconds());
        waits.Forget(RunDataCollecting);
    }

    public void TrackEvent(string eventName, IReadOnlyDictionary<string, object>? eventParams)
    {
        Enqueue(JsonSerializer.Serialize(new { event_name = eventName, event_params = eventParams, event_time_ms = clock.UtcNow.ToUnixTimeMilliseconds() }));
        tessaro.UserProps.TrackEvent(eventName);
        SaveSoon();
    }

    public void SetUserProperty(string propName, object? propValue)
    {
        _changes[propName] = JsonSerializer.SerializeToNode(propValue);
        store.Save(ChangesKey, _changes.ToJsonString());
        tessaro.UserProps.SetUserProperty(propName, JsonSerializer.SerializeToNode(propValue));
    }

    public void Dispose()
    {
        if (!_isSaved)
            Save();
    }

    private static string[] ReadLines(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        foreach (var line in lines)
            JsonNode.Parse(line);
        return lines;
    }

    private async Task RunDataCollecting()
    {
        while (true)
        {
            var (events, changes) = (SendEvents(), SendChanges());
            _failures = await events & await changes ? 0 : Math.Min(_failures + 1, 5);
            await waits.Delay(Interval * (1 + _failures));
        }
    }

    private async Task<bool> SendEvents()
    {
        if (_events.Count == 0)
            return true;
        var sent = _events.Take(MostAtOnce).ToArray();
        var end = _firstEvent + sent.Length;
        // each is JSON already, and to read it all again would hold up the frame
        var introduction = Introduction("app_version", "os_version").ToJsonString();
        if (!await Send("/collector/event", $"{introduction[..^1]},\"events\":[{string.Join(',', sent)}]}}"))
            return false;
        // some may have made room for newer ones meanwhile
        for (; _firstEvent < end; _firstEvent++)
            _events.Dequeue();
        Save();
        return true;
    }

    private async Task<bool> SendChanges()
    {
        if (_changes.Count == 0)
            return true;
        var sent = _changes.ToArray();
        var properties = (JsonObject)_changes.DeepClone();
        var device = tessaro.DeviceProps.GetPropsDictionary();
        foreach (var name in new[] { "app_version", "device_type", "device_vendor", "device_country", "device_locale", "os_version", "geo_city", "geo_country" })
            properties[$"__{name}__"] = device[name];
        var body = Introduction();
        body["user_properties"] = properties;
        if (!await Send("/collector/user-property", body.ToJsonString()))
            return false;
        // what has changed once more since then is still to be sent
        foreach (var (name, _) in sent.Where(change => change.Value == _changes[change.Key]))
            _changes.Remove(name);
        store.Save(ChangesKey, _changes.ToJsonString());
        return true;
    }

    private async Task<bool> Send(string path, string body)
    {
        var failure = (await tessaro.Send(addresses.Collector + path, body)).Failure;
        if (failure is not null)
            log.Message($"{path} failed: {failure}");
        return failure is null;
    }

    private JsonObject Introduction(params IEnumerable<string> more)
    {
        var device = tessaro.DeviceProps.GetPropsDictionary();
        var body = new JsonObject { ["platform"] = device["os"], ["idfa"] = device["idfa"], ["idfv"] = device["idfv"], ["idfm"] = device["idfm"], ["attribution_uid"] = device["afid"] };
        foreach (var name in more)
            body[name] = device[name];
        return body;
    }

    private void Enqueue(string line)
    {
        _events.Enqueue(line);
        if (_events.Count <= MostEvents)
            return;
        _events.Dequeue();
        _firstEvent++;
    }

    /// <summary>All events are written each time: the more there are, the seldomer.</summary>
    private void SaveSoon()
    {
        if (!_isSaved)
            return;
        _isSaved = false;
        waits.Forget(async () =>
        {
            await waits.Delay(SaveAfter * (1 + _events.Count / 50));
            Save();
        });
    }

    private void Save()
    {
        folder.Write(FileName, string.Join('\n', _events));
        _isSaved = true;
    }
}
