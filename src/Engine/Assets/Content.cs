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

    /// <summary>For what must stand at once: the frame waits for the file.</summary>
    public T Load<T>(string name) where T : class => Take<T>(name, mayWait: false).Asset;

    /// <summary>For what may come a moment later. The wait ends with the owner.</summary>
    public async Task<T> LoadAsync<T>(string name) where T : class
    {
        _end.ThrowIfCancellationRequested();
        var copy = Take<T>(name, mayWait: true);
        await copy.Reading.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
        _end.ThrowIfCancellationRequested();
        return copy.Asset;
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

    private Library.Copy<T> Take<T>(string name, bool mayWait) where T : class
    {
        _held[(typeof(T), name)] = _held.GetValueOrDefault((typeof(T), name)) + 1;
        return _library.Take<T>(name, mayWait);
    }
}
