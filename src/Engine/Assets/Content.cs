namespace Engine;

/// <summary>
/// The baked models, pictures and sounds, by their names below the content folder, without ending: "models/pet".
/// Each container has a content of its own, and what was loaded through it goes with it. Whoever shares an asset shares one copy.
/// </summary>
public sealed class Content : IDisposable
{
    private readonly Library _library;
    private readonly CancellationToken _end;
    private readonly Dictionary<(Type Type, string Name), int> _held = [];

    /// <summary>With readsAside, awaited files are read on another thread while frames go on. Without, a game takes the same course every time.</summary>
    public Content(Log log, string folder, bool readsAside = false) => _library = new Library(log, folder, readsAside);

    /// <summary>For an owner within the parent's.</summary>
    public Content(Content parent, Lifetime owner) => (_library, _end) = (parent._library, owner.Token);

    /// <summary>How many files have been read so far, for all owners.</summary>
    public int Reads => _library.Reads;

    /// <summary>How many assets are in memory, for all owners.</summary>
    public int Count => _library.Count;

    /// <summary>How much memory the assets took that their last owner has let go of so far.</summary>
    public long ReleasedBytes => _library.ReleasedBytes;

    /// <summary>For what must stand at once: the frame waits for the file.</summary>
    public T Load<T>(string name) where T : class => Take<T>(name, mayWait: false).Asset;

    /// <summary>For what may come a moment later. The wait ends with the owner.</summary>
    public async Task<T> LoadAsync<T>(string name) where T : class => (await TakeAsync<T>(name)).Asset;

    /// <summary>Like <see cref="LoadAsync"/>, but throws an <see cref="IOException"/> instead of giving a stand-in when a later attempt may succeed.</summary>
    public async Task<T> LoadOrThrow<T>(string name) where T : class
    {
        var copy = await TakeAsync<T>(name);
        if (!copy.IsUnavailable)
            return copy.Asset;
        Release<T>(name);
        throw new IOException($"The {typeof(T).Name} \"{name}\" can't be opened", copy.Reading.Exception!.InnerException);
    }

    /// <summary>Takes back one load before the owner ends.</summary>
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
