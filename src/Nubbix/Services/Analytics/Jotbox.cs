/*
 * Events and property changes take separate paths to the collector but share one endless loop.
 * TrackEvent puts serialized events in a queue that is mirrored to a file, while SetUserProperty
 * collects changes in a JSON object that is mirrored to the store. Initialize restores both and
 * starts the loop, which uploads one batch of events and the pending changes per round. Data
 * leaves memory only after a successful upload, or when the queue overflows, so a failed round is
 * simply repeated later. Tessaro must be initialized first, since CanStart refuses otherwise.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Nubbix.Services.Network;

namespace Nubbix.Services.Analytics;

/// <summary>Uploads events and user property changes to the collector, in order. Unsent data is saved for the next run; beyond 1000 events the oldest are dropped.</summary>
public sealed class Jotbox(Tessaro tessaro, ServiceAddresses addresses, Storage store, DataFolder folder, Waits waits, Clock clock, Log log) : IDisposable
{
    private const string FileName = "events-to-send.log";
    private const string ChangesKey = "JOTBOX/UP";
    private const int MaxEvents = 1000, BatchSize = 200;
    private const double Interval = 4, SaveAfter = 0.5;

    private readonly Queue<string> _events = new();
    private JsonObject _changes = [];
    /// <summary>
    /// Running number of the event at the head of the queue. It rises with each removal, whether
    /// uploaded or dropped, so SendEvents can tell which events left during a request.
    /// </summary>
    private long _firstEvent;
    /// <summary>
    /// Failed rounds in a row, capped at 5; it stretches the pause between rounds.
    /// </summary>
    private int _failures;
    /// <summary>
    /// False while the queue has events that the file lacks; it also keeps SaveSoon from scheduling
    /// a second save.
    /// </summary>
    private bool _isSaved = true;

    public int Waiting => _events.Count;

    public void Initialize()
    {
        if (!tessaro.CanStart(nameof(Jotbox), addresses.Collector))
            return;
        // Enqueue applies the size limit to restored events too.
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
        // Serialized twice because a JsonNode can have only one parent, and both this object and
        // UserProps keep one.
        _changes[propName] = JsonSerializer.SerializeToNode(propValue);
        store.Save(ChangesKey, _changes.ToJsonString());
        tessaro.UserProps.SetUserProperty(propName, JsonSerializer.SerializeToNode(propValue));
    }

    public void Dispose()
    {
        // Writes events whose delayed save hasn't run yet.
        if (!_isSaved)
            Save();
    }

    private static string[] ReadLines(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        // Parsed only to validate: a malformed line throws here, because SendEvents later pastes
        // the lines unparsed into a request body, where one bad line would spoil the whole batch.
        foreach (var line in lines)
            JsonNode.Parse(line);
        return lines;
    }

    private async Task RunDataCollecting()
    {
        // wait for the country and city, which are part of every upload of properties
        await tessaro.DeviceProps.Located;
        while (true)
        {
            // Both requests start before either is awaited, so they run side by side.
            var (events, changes) = (SendEvents(), SendChanges());
            // The single & awaits both results even if the first is false. The pause is 4 s after
            // a success, 8 s after one failure and at most 24 s after five.
            _failures = await events & await changes ? 0 : Math.Min(_failures + 1, 5);
            await waits.Delay(Interval * (1 + _failures));
        }
    }

    private async Task<bool> SendEvents()
    {
        if (_events.Count == 0)
            return true;
        // The events stay in the queue during the request, so a failure loses nothing. With 450
        // waiting, three rounds send 200, 200 and 50.
        var sent = _events.Take(BatchSize).ToArray();
        var end = _firstEvent + sent.Length;
        // the events are JSON already; parsing them again would stall the frame
        var deviceFields = DeviceFields("app_version", "os_version").ToJsonString();
        // Cuts the closing brace off the device object and appends the events array and a new
        // brace. This needs a non-empty object, which DeviceFields guarantees.
        if (!await Send("/collector/event", $"{deviceFields[..^1]},\"events\":[{string.Join(',', sent)}]}}"))
            return false;
        // some of the sent events may have been dropped from the full queue meanwhile
        for (; _firstEvent < end; _firstEvent++)
            _events.Dequeue();
        // Rewrites the file at once, so that a restart doesn't upload these events again.
        Save();
        return true;
    }

    private async Task<bool> SendChanges()
    {
        if (_changes.Count == 0)
            return true;
        // Keeps the value nodes as they are now, for the comparison by reference after the
        // request. Setting a property creates a new node, so even an equal new value counts as a
        // change.
        var sent = _changes.ToArray();
        // A copy, so that the device fields added below don't become pending changes themselves.
        var properties = (JsonObject)_changes.DeepClone();
        var device = tessaro.DeviceProps.GetPropsDictionary();
        foreach (var name in new[] { "app_version", "device_type", "device_vendor", "device_country", "device_locale", "os_version", "geo_city", "geo_country" })
            properties[$"__{name}__"] = device[name];
        var body = DeviceFields();
        body["user_properties"] = properties;
        if (!await Send("/collector/user-property", body.ToJsonString()))
            return false;
        // a property that changed again during the request must still be uploaded, so keep it
        foreach (var (name, _) in sent.Where(change => change.Value == _changes[change.Key]))
            _changes.Remove(name);
        store.Save(ChangesKey, _changes.ToJsonString());
        return true;
    }

    private async Task<bool> Send(string path, string body)
    {
        // Turns the answer into a success flag and logs a failure; the callers then keep their
        // data for the next round.
        var failure = (await tessaro.Send(addresses.Collector + path, body)).Failure;
        if (failure is not null)
            log.Message($"{path} failed: {failure}");
        return failure is null;
    }

    /// <summary>
    /// Builds a new object on each call, so callers may add to it. The extra names must be keys of
    /// the device properties, or the lookup throws.
    /// </summary>
    private JsonObject DeviceFields(params IEnumerable<string> more)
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
        if (_events.Count <= MaxEvents)
            return;
        // Example: if 30 events are dropped while a batch of 200 is being sent, SendEvents removes
        // only the other 170.
        _events.Dequeue();
        _firstEvent++;
    }

    /// <summary>Schedules a save of the event queue. Each save writes the whole queue, so a longer queue is saved less often.</summary>
    private void SaveSoon()
    {
        if (!_isSaved)
            return;
        _isSaved = false;
        waits.Forget(async () =>
        {
            // Integer division adds half a second per 50 events: 0.5 s below 50, 1.5 s at 120 and
            // 10.5 s at 1000.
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
