namespace Engine.Desktop;

/// <summary>What the graphics card keeps for things of the game. What hasn't been asked for in a while is thrown away.</summary>
internal sealed class GpuCache<TKey, TValue> : IDisposable where TKey : class where TValue : IDisposable
{
    private const int KeptFrames = 600;

    private readonly Dictionary<TKey, Entry> _entries = new(ReferenceEqualityComparer.Instance);
    private readonly List<TKey> _old = [];
    private int _frame;

    public TValue Get<TContext>(TKey key, TContext context, Func<TKey, TContext, TValue> make)
    {
        if (!_entries.TryGetValue(key, out var entry))
            _entries[key] = entry = new Entry(make(key, context));
        entry.LastFrame = _frame;
        return entry.Value;
    }

    public void EndFrame()
    {
        if (++_frame % KeptFrames != 0)
            return;
        foreach (var (key, entry) in _entries)
        {
            if (_frame - entry.LastFrame > KeptFrames)
                _old.Add(key);
        }
        foreach (var key in _old)
        {
            _entries[key].Value.Dispose();
            _entries.Remove(key);
        }
        _old.Clear();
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
