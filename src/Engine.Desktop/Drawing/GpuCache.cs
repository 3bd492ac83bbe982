namespace Engine.Desktop;

/// <summary>What the graphics card keeps for things of the game. What hasn't been asked for in a while is thrown away.</summary>
internal sealed class GpuCache<TKey, TValue> : IDisposable where TKey : class where TValue : IDisposable
{
    private const int KeptFrames = 600;

    private readonly Dictionary<TKey, Entry> _entries = new(ReferenceEqualityComparer.Instance);
    private int _frame;

    public TValue Get<TContext>(TKey key, TContext context, Func<TKey, TContext, TValue> make)
    {
        if (!_entries.TryGetValue(key, out var entry))
            _entries[key] = entry = new Entry(make(key, context));
        entry.LastFrame = _frame;
        return entry.Value;
    }

    /// <summary>What only the last scene showed goes as soon as another has been drawn.</summary>
    public void EndFrame(bool isNewScene)
    {
        _frame++;
        if (isNewScene)
            Forget(1);
        else if (_frame % KeptFrames == 0)
            Forget(KeptFrames);
    }

    private void Forget(int keptFrames)
    {
        foreach (var (key, entry) in _entries)
        {
            if (_frame - entry.LastFrame <= keptFrames)
                continue;
            entry.Value.Dispose();
            _entries.Remove(key);
        }
    }

    public void Dispose()
    {
        foreach (var entry in _entries.Values)
            entry.Value.Dispose();
        _entries.Clear();
    }

    private sealed class Entry(TValue value)
    {
        public TValue Value => value;
        public int LastFrame { get; set; }
    }
}
