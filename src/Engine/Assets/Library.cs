using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// The reference-counted asset cache behind <see cref="Content"/>. A missing or damaged file is logged and replaced by a conspicuous placeholder (silence for a
/// sound).
/// </summary>
internal sealed class Library(Log log, string folder, TaskScheduler? background)
{
    /// <summary>Process-wide weak cache. Assets are immutable, so all games in a process can share those that are still in memory.</summary>
    private static readonly ConcurrentDictionary<(Type Type, string File), WeakReference<object>> Known = new();

    private static readonly TimeSpan LongWait = TimeSpan.FromSeconds(0.1);

    private readonly Dictionary<(Type Type, string Name), Copy> _copies = [];

    public int Reads { get; private set; }
    public int Count => _copies.Count;
    public long ReleasedBytes { get; private set; }

    public Copy<T> Take<T>(string name, bool mayWait) where T : class
    {
        if (!_copies.TryGetValue((typeof(T), name), out var copy) || ((Copy<T>)copy).IsUnavailable)
            _copies[(typeof(T), name)] = copy = new Copy<T>(Read<T>(name, mayWait), problem => StandIn<T>(name, problem)) { Holders = copy?.Holders ?? 0 };
        copy.Holders++;
        return (Copy<T>)copy;
    }

    public void Return((Type Type, string Name) asset, int times)
    {
        var copy = _copies[asset];
        if ((copy.Holders -= times) > 0)
            return;
        _copies.Remove(asset);
        ReleasedBytes += copy.Bytes;
    }

    /// <summary>Logs a load that noticeably held up a frame. Without background loads every load does, so none is logged.</summary>
    public void ReportWait(string name, TimeSpan time)
    {
        if (background is not null && time > LongWait)
            log.Message($"Loading {name} held up a frame for {time.TotalMilliseconds:0} ms");
    }

    private Task<T> Read<T>(string name, bool mayWait) where T : class
    {
        Reads++;
        var reading = new Task<T>(() => ReadOnce<T>(Path.Combine(folder, name + AssetKind.Of<T>().Extension)));
        if (mayWait && background is not null)
            reading.Start(background);
        else
            reading.RunSynchronously(TaskScheduler.Default);
        return reading;
    }

    private static T ReadOnce<T>(string file) where T : class
    {
        if (Known.TryGetValue((typeof(T), file), out var known) && known.TryGetTarget(out var asset))
            return (T)asset;
        var read = AssetKind.Of<T>().Read(file);
        Known[(typeof(T), file)] = new WeakReference<object>(read);
        return read;
    }

    private T StandIn<T>(string name, Exception problem)
    {
        if (problem is FileNotFoundException or DirectoryNotFoundException)
            log.Warning($"There is no {typeof(T).Name} \"{name}\" in {folder}");
        else
            log.Error($"The {typeof(T).Name} \"{name}\" can't be read", problem);
        return AssetKind.Of<T>().StandIn();
    }

    internal abstract class Copy
    {
        public int Holders { get; set; }
        public abstract long Bytes { get; }
    }

    internal sealed class Copy<T>(Task<T> reading, Func<Exception, T> standIn) : Copy where T : class
    {
        private T? _asset;

        public Task Reading => reading;

        /// <summary>The file exists but couldn't be opened, for example while another program locks it. A later read may succeed.</summary>
        public bool IsUnavailable => reading.Exception?.InnerException is IOException and not (FileNotFoundException or DirectoryNotFoundException or EndOfStreamException);

        /// <summary>Approximate memory use. Sounds count as 0, as the large ones are memory-mapped.</summary>
        public override long Bytes => _asset switch
        {
            Model model => model.Bytes,
            Texture texture => texture.Pixels!.Length,
            Sprite sprite => sprite.Texture.Pixels!.Length,
            _ => 0,
        };

        /// <summary>The asset. Blocks if the file is still being read.</summary>
        public T Asset => _asset ??= Finish();

        private T Finish()
        {
            try
            {
                return reading.GetAwaiter().GetResult();
            }
            catch (Exception problem)
            {
                return standIn(problem);
            }
        }
    }
}
