using System.Diagnostics;

namespace Engine;

/// <summary>
/// Loads baked models, pictures, sounds and videos by their path in the content folder, without extension: "models/pet". Each container has its own instance, which
/// releases its assets when the container ends. Assets are shared and reference-counted.
/// </summary>
public sealed class Content : IDisposable
{
    private readonly Library _library;
    private readonly CancellationToken _end;
    private readonly Dictionary<(Type Type, string Name), int> _held = [];

    /// <summary>Creates the root instance. With loadsInBackground, async loads run on a background thread; without it they are synchronous.</summary>
    public Content(Log log, string folder, bool loadsInBackground = false) : this(log, folder, loadsInBackground ? TaskScheduler.Default : null) { }

    /// <summary>Creates a root instance whose async loads run on the given scheduler, or synchronously if it is null.</summary>
    public Content(Log log, string folder, TaskScheduler? background) => _library = new Library(log, folder, background);

    /// <summary>Creates an instance that shares the parent's cache. Its owner is the lifetime for which it holds its assets, usually a container's.</summary>
    public Content(Content parent, Lifetime owner) => (_library, _end) = (parent._library, owner.Token);

    /// <summary>Number of loads so far that didn't find the asset in the cache, by all instances that share it.</summary>
    public int Reads => _library.Reads;

    /// <summary>Number of assets in the cache that all instances share.</summary>
    public int Count => _library.Count;

    /// <summary>Approximate total size of the assets that have been dropped from the cache so far.</summary>
    public long ReleasedBytes => _library.ReleasedBytes;

    /// <summary>Loads an asset synchronously, blocking the frame until the file is read.</summary>
    public T Load<T>(string name) where T : class
    {
        var start = Stopwatch.GetTimestamp();
        var asset = Take<T>(name, mayWait: false).Asset;
        _library.ReportWait(name, Stopwatch.GetElapsedTime(start));
        return asset;
    }

    /// <summary>Loads an asset without blocking the frame. The task is cancelled if the owner's lifetime ends first.</summary>
    public async Task<T> LoadAsync<T>(string name) where T : class => (await TakeAsync<T>(name)).Asset;

    /// <summary>
    /// Like <see cref="LoadAsync"/>, but if the file exists and can't be opened right now, throws an <see cref="IOException"/> instead of returning a placeholder,
    /// so that the caller can retry.
    /// </summary>
    public async Task<T> LoadOrThrow<T>(string name) where T : class
    {
        var copy = await TakeAsync<T>(name);
        if (!copy.IsUnavailable)
            return copy.Asset;
        Release<T>(name);
        throw new IOException($"The {typeof(T).Name} \"{name}\" can't be opened", copy.Reading.Exception!.InnerException);
    }

    /// <summary>Releases one reference to the asset now, instead of when the owner's lifetime ends.</summary>
    public void Release<T>(string name) where T : class
    {
        if (!_held.Remove((typeof(T), name), out var times))
            return;
        if (times > 1)
            _held[(typeof(T), name)] = times - 1;
        _library.Return((typeof(T), name), 1);
    }

    public void Dispose()
    {
        foreach (var (asset, times) in _held)
            _library.Return(asset, times);
        _held.Clear();
    }

    private async Task<Library.Copy<T>> TakeAsync<T>(string name) where T : class
    {
        _end.ThrowIfCancellationRequested();
        var copy = Take<T>(name, mayWait: true);
        await copy.Reading.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
        _end.ThrowIfCancellationRequested();
        return copy;
    }

    private Library.Copy<T> Take<T>(string name, bool mayWait) where T : class
    {
        _held[(typeof(T), name)] = _held.GetValueOrDefault((typeof(T), name)) + 1;
        return _library.Take<T>(name, mayWait);
    }
}
