using System.Text.Json;

namespace Nubbix.Services.Analytics;

/// <summary>Persistent state of the analytics services, separate from the player's profile. Changes within half a second are written to disk together.</summary>
public sealed class Storage(DataFolder folder, AppEvents app, Waits waits) : Preferences(folder, app, "services.json")
{
    private const double FlushDelaySeconds = 0.5;

    private bool _isWaiting;

    /// <summary>Returns the deserialized value; null if it is missing or unreadable.</summary>
    public T? Read<T>(string name) where T : class
    {
        try
        {
            return GetString(name) is { Length: > 0 } text ? JsonSerializer.Deserialize<T>(text) : null;
        }
        catch (JsonException exception)
        {
            SetAside(name, exception);
            return null;
        }
    }

    public void Save(string name, string value)
    {
        SetString(name, value);
        if (_isWaiting)
            return;
        _isWaiting = true;
        waits.Forget(async () =>
        {
            await waits.Delay(FlushDelaySeconds);
            _isWaiting = false;
            Flush();
        });
    }
}
