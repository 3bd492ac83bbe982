using System.Text.Json;

namespace Nubbix.Services.Analytics;

/// <summary>What the measuring services remember of this installation, apart from the player's own things. A run of changes is written once.</summary>
public sealed class Storage(DataFolder folder, AppEvents app, Waits waits) : Preferences(folder, app, "services.json")
{
    private const double Rest = 0.5;

    private bool _isWaiting;

    /// <summary>Null if there is nothing, or nothing that can be read.</summary>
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
            await waits.Delay(Rest);
            _isWaiting = false;
            Flush();
        });
    }
}
