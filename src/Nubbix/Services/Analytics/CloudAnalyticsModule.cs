using System.Globalization;

namespace Nubbix.Services.Analytics;

/// <summary>Stands in for a hosted analytics service: writes the latest events to a file in the data folder, and sends nothing.</summary>
public sealed class CloudAnalyticsModule(DataFolder folder, AppEvents app, Clock clock) : IUserIdTracker, IUserPropsTracker, IEventsTracker, IDisposable
{
    private const string FileName = "events.log";
    private const int MaxLines = 1000;

    private readonly Queue<string> _lines = new();
    private bool _isOpen;

    public IReadOnlyCollection<string> Lines => _lines;

    public void Open()
    {
        foreach (var line in folder.Read(FileName, text => text.Split('\n', StringSplitOptions.RemoveEmptyEntries)) ?? [])
            Write(line);
        app.FocusChanged += SaveOnLeaving;
        _isOpen = true;
    }

    public void TrackEvent(string category, string action, IReadOnlyDictionary<string, object> parameters) => Add($"{category}_{action}", parameters);
    public void SetUserId(string userId) => SetUserProperty("user_id", userId);
    public void SetUserProperty(string name, object value) => Add("user_property", new Dictionary<string, object> { [name] = value });

    public void Dispose()
    {
        // if startup was aborted before Open loaded the file, saving would erase the lines from previous runs
        if (_isOpen)
            Save();
    }

    private void Add(string name, IReadOnlyDictionary<string, object> parameters)
    {
        var details = parameters.Select(parameter => string.Create(CultureInfo.InvariantCulture, $" {parameter.Key}={parameter.Value}"));
        // the timestamp is the time of logging, so events queued during startup get a slightly late one
        Write($"{clock.UtcNow:yyyy-MM-ddTHH:mm:ssZ} {name}{string.Concat(details)}".ReplaceLineEndings(" "));
    }

    private void Write(string line)
    {
        _lines.Enqueue(line);
        if (_lines.Count > MaxLines)
            _lines.Dequeue();
    }

    private void Save() => folder.Write(FileName, string.Join('\n', _lines));

    private void SaveOnLeaving(bool hasFocus)
    {
        if (!hasFocus)
            Save();
    }
}
