using Nubbix.Services.AppState;

namespace Nubbix.Services.Saving;

/// <summary>Keeps the player's packages in one local profile, and saves it every 20 seconds, on focus loss and on quit.</summary>
public sealed class SavingService(Profile profile, TypedJson json, AppEvents app, SignalBus signals, Clock clock, Log log) : ISavingService, IBackendService, ITickable
{
    /// <summary>Autosave interval. Allowing for the time that the disk write takes, a power failure loses at most 30 seconds of play.</summary>
    private static readonly TimeSpan Interval = TimeSpan.FromSeconds(20);

    private readonly Dictionary<string, Package> _packages = [];
    private readonly InvokableEvent _onBeforeSave = new();
    private bool _isLoaded;
    private bool _isHeld;

    // starts at zero, so that the first save, which is the slowest, runs behind the splash screen
    private TimeSpan _nextSave;

    public Event OnBeforeSave => _onBeforeSave;

    Task IBackendService.Bootstrap()
    {
        if (_isLoaded)
            return Task.CompletedTask;
        profile.Load();
        _isLoaded = true;
        signals.Subscribe<AppStateChangeSignal>(signal =>
        {
            if (!signal.HasFocus)
                Save();
        });
        // AppStateService handles this event first, so everything that listens to AppQuitSignal has changed its packages by now
        app.Quitting += Save;
        return Task.CompletedTask;
    }

    /// <summary>Does nothing: IBackendService.Bootstrap has already loaded the profile.</summary>
    Task ISavingService.Bootstrap() => Task.CompletedTask;

    public ISaveContainer<T> GetPackage<T>(string packageKey, T initialValue)
    {
        if (!_isLoaded)
            throw new InvalidOperationException($"\"{packageKey}\" was asked for before the profile was loaded, and would be lost");
        if (_packages.TryGetValue(packageKey, out var known))
            return (ISaveContainer<T>)known.Container;

        json.Check<T>();
        return Add(packageKey, Read(packageKey, initialValue) ?? new SaveContainer<T>(initialValue));
    }

    public ISaveContainer<T> ResetPackage<T>(string packageKey, T value)
    {
        var isInUse = _packages.TryGetValue(packageKey, out var known);
        var container = isInUse ? (ISaveContainer<T>)known!.Container : Add(packageKey, new SaveContainer<T>(value));
        container.Item = value;
        // the profile may still hold the value that was given up
        if (!isInUse)
            Write(packageKey, _packages[packageKey]);
        return container;
    }

    public void SaveTogether(Action change)
    {
        // nested call: the outer one saves
        if (_isHeld)
        {
            change();
            return;
        }
        _isHeld = true;
        try
        {
            change();
        }
        finally
        {
            _isHeld = false;
        }
        Save();
    }

    public void Save()
    {
        if (_isHeld)
            return;
        _nextSave = clock.SinceStart + Interval;
        _onBeforeSave.InvokeEach(log);
        foreach (var (key, package) in _packages)
        {
            // a package without a name isn't saved
            if (key != "")
                Write(key, package);
        }
        profile.Store(clock.UtcNow);
    }

    void ITickable.Tick()
    {
        if (_isLoaded && clock.SinceStart >= _nextSave)
            Save();
    }

    /// <summary>If a package can't be serialized, its last saved value is kept.</summary>
    private void Write(string key, Package package)
    {
        try
        {
            profile[key] = package.Write();
        }
        catch (Exception exception)
        {
            log.Error($"[Auth] \"{key}\" can't be saved", exception);
        }
    }

    private SaveContainer<T>? Read<T>(string packageKey, T initialValue)
    {
        if (profile[packageKey] is not { } text)
            return null;
        try
        {
            var container = json.Read<SaveContainer<T>>(text);
            // null is valid only for a package whose initial value is null
            return container.Item is null && initialValue is not null ? throw new InvalidDataException("It is empty") : container;
        }
        catch (Exception exception)
        {
            profile.SetAside(packageKey, text, exception);
            return null;
        }
    }

    private SaveContainer<T> Add<T>(string packageKey, SaveContainer<T> container)
    {
        _packages[packageKey] = new Package(container, () => json.Write(container));
        return container;
    }

    private sealed record Package(object Container, Func<string> Write);
}
