namespace Engine.Desktop;

/// <summary>Caches the GPU resources of game objects, and disposes those that haven't been used recently.</summary>
internal sealed class GpuCache<TKey, TValue> : IDisposable where TKey : class where TValue : IDisposable
{
    private const double KeptSeconds = 1;

    /// <summary>Minimum number of frames that an unused entry is kept, even at a very low frame rate, because some textures are drawn only every few frames.</summary>
    private const int KeptFrames = 5;

    private readonly Dictionary<TKey, Entry> _entries = new(ReferenceEqualityComparer.Instance);
    private int _frame;
    private double _time;

    public TValue Get<TContext>(TKey key, TContext context, Func<TKey, TContext, TValue> make)
    {
        if (!_entries.TryGetValue(key, out var entry))
            _entries[key] = entry = new Entry(make(key, context));
        (entry.LastFrame, entry.LastTime) = (_frame, _time);
        return entry.Value;
    }

    /// <summary>Evicts stale entries. After a scene change, it evicts everything that wasn't used in this frame.</summary>
    public void EndFrame(double time, bool isNewScene = false)
    {
        foreach (var (key, entry) in _entries)
        {
            var unusedFrames = _frame - entry.LastFrame;
            if (isNewScene ? unusedFrames == 0 : unusedFrames < KeptFrames || time - entry.LastTime < KeptSeconds)
                continue;
            entry.Value.Dispose();
            _entries.Remove(key);
        }
        (_frame, _time) = (_frame + 1, time);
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
        public double LastTime { get; set; }
    }
}
