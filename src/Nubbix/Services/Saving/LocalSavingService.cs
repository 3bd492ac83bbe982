/*
 * Keeps packages as live objects in memory and writes them to Preferences as JSON. GetPackage
 * reads or creates a container and registers it in _items; Save raises OnBeforeSave, serializes
 * each registered container and flushes. Both call Bootstrap themselves, so callers need not do it
 * first. While SaveTogether runs a change, _holds makes Save return early.
 */
using Nubbix.Services.AppState;
using Nubbix.Utils.Persistent;

namespace Nubbix.Services.Saving;

/// <summary>
/// Stores each package under its own key in Preferences, without a profile or an autosave timer: it saves when the game loses the focus or ends. The game uses <see
/// cref="SavingService"/> instead, because the cloud save needs the profile.
/// </summary>
public sealed class LocalSavingService(Preferences preferences, DataFolder folder, TypedJson json, AppEvents app, SignalBus signals, Log log) : ISavingService
{
    private const string Prefix = "savedKeys";

    private readonly PersistentStringDictionary _jsons = new(preferences, Prefix);
    /// <summary>
    /// Write captures the typed container, so Save can serialize a package without knowing its T.
    /// </summary>
    private readonly Dictionary<string, (object Container, Func<string> Write)> _items = [];
    private readonly InvokableEvent _onBeforeSave = new();
    private bool _isBootstrapComplete;
    /// <summary>
    /// A counter and not a flag, so that calls can nest: when an inner SaveTogether ends, the count
    /// drops from 2 to 1, its Save returns early, and the outer one saves everything.
    /// </summary>
    private int _holds;

    public Event OnBeforeSave => _onBeforeSave;

    public Task Bootstrap()
    {
        // Without this check, each GetPackage and Save would subscribe the handlers again.
        if (_isBootstrapComplete)
            return Task.CompletedTask;
        _isBootstrapComplete = true;
        signals.Subscribe<AppStateChangeSignal>(OnFocusChange);
        // like SavingService, save after everything that listens to AppQuitSignal
        app.Quitting += Save;
        return Task.CompletedTask;
    }

    public ISaveContainer<T> GetPackage<T>(string packageKey, T initialValue)
    {
        Bootstrap();
        // Asking for a known key with a different T makes the cast give null, and so throws.
        if (_items.TryGetValue(packageKey, out var known))
            return known.Container as ISaveContainer<T> ?? throw new InvalidOperationException($"Error key: {packageKey}: it holds no {typeof(T).Name}");
        var container = Read<T>(packageKey) ?? new SaveContainer<T>(initialValue);
        _items[packageKey] = (container, () => json.Write(container));
        return container;
    }

    public ISaveContainer<T> ResetPackage<T>(string packageKey, T value)
    {
        var container = GetPackage(packageKey, value);
        // The container stays the same instance, so code that already holds it sees the new value.
        container.Item = value;
        return container;
    }

    public void SaveTogether(Action change)
    {
        _holds++;
        try
        {
            change();
        }
        finally
        {
            // If the change throws, the hold is still released, but the Save below is skipped;
            // what was changed so far waits in memory for the next save.
            _holds--;
        }
        Save();
    }

    public void Save()
    {
        Bootstrap();
        if (_holds > 0)
            return;
        // Runs before the loop, so that what the handlers put into packages is part of this save.
        _onBeforeSave.InvokeEach(log);
        foreach (var (key, item) in _items)
        {
            // Caught per package, so that one that can't be serialized doesn't stop the others.
            try
            {
                _jsons.Set(key, item.Write());
            }
            catch (Exception exception)
            {
                log.Warning($"\"{key}\" keeps its last saved value: {exception}");
            }
        }
        preferences.Flush();
    }

    private void OnFocusChange(AppStateChangeSignal signal)
    {
        if (!signal.HasFocus)
            Save();
    }

    private SaveContainer<T>? Read<T>(string packageKey)
    {
        var text = _jsons.Get(packageKey, "");
        try
        {
            return text == "" ? null : json.Read<SaveContainer<T>>(text);
        }
        catch (Exception exception)
        {
            // Keep the text now: GetPackage continues with the initial value, and the next save
            // overwrites this entry.
            folder.SetAside($"{Prefix}-{packageKey}", text, exception);
            return null;
        }
    }
}
