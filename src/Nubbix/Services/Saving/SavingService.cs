using Nubbix.Services.AppState;

namespace Nubbix.Services.Saving;

/// <summary>Keeps the player's packages in one profile on this computer, and writes it every few seconds, and when the player turns away from the game or leaves it.</summary>
public sealed class SavingService(Profile profile, TypedJson json, SignalBus signals, Clock clock, Log log) : ISavingService, IBackendService, ITickable
{
    /// <summary>With the disk's own time, nobody loses more than half a minute when the power fails.</summary>
    private static readonly TimeSpan Interval = TimeSpan.FromSeconds(20);

    private readonly Dictionary<string, Package> _packages = [];
    private readonly InvokableEvent _onBeforeSave = new();
    private bool _isLoaded;
    private bool _isHeld;

    // the first comes at once: it takes longer than the others, which the splash hides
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
        signals.Subscribe<AppQuitSignal>(Save);
        return Task.CompletedTask;
    }

    /// <summary>The profile is there already.</summary>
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
        var container = _packages.TryGetValue(packageKey, out var known) ? (ISaveContainer<T>)known.Container : Add(packageKey, new SaveContainer<T>(value));
        container.Item = value;
        return container;
    }

    public void SaveTogether(Action change)
    {
        // part of something larger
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
            Write(key, package);
        profile.Store(clock.UtcNow);
    }

    void ITickable.Tick()
    {
        if (_isLoaded && clock.SinceStart >= _nextSave)
            Save();
    }

    /// <summary>A package that can't be written leaves what was last saved of it.</summary>
    private void Write(string key, Package package)
    {
        try
        {
            profile[key] = package.Write();
        }
        catch (Exception exception)
        {
            log.Error($"\"{key}\" can't be saved", exception);
        }
    }

    private SaveContainer<T>? Read<T>(string packageKey, T initialValue)
    {
        if (profile[packageKey] is not { } text)
            return null;
        try
        {
            var container = json.Read<SaveContainer<T>>(text);
            // only a package that begins with nothing may hold nothing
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
