namespace Engine;

/// <summary>
/// Reads the content's files, and keeps one copy of each for as long as somebody holds it.
/// What is missing or damaged is replaced by something that can be seen (or not heard), and the log says so.
/// </summary>
internal sealed class Library(Log log, string folder, bool readsAside)
{
    private readonly Dictionary<(Type Type, string Name), Copy> _copies = [];

    public int Reads { get; private set; }
    public int Count => _copies.Count;

    public Copy<T> Take<T>(string name, bool mayWait) where T : class
    {
        if (!_copies.TryGetValue((typeof(T), name), out var copy))
            _copies[(typeof(T), name)] = copy = new Copy<T>(Read<T>(name, mayWait), problem => StandIn<T>(name, problem));
        copy.Holders++;
        return (Copy<T>)copy;
    }

    public void Return((Type Type, string Name) asset, int times)
    {
        if ((_copies[asset].Holders -= times) == 0)
            _copies.Remove(asset);
    }

    private Task<T> Read<T>(string name, bool mayWait)
    {
        Reads++;
        var kind = AssetKind.Of<T>();
        var reading = new Task<T>(() => kind.Read(Path.Combine(folder, name + kind.Ending)));
        if (mayWait && readsAside)
            reading.Start(TaskScheduler.Default);
        else
            reading.RunSynchronously(TaskScheduler.Default);
        return reading;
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
    }

    internal sealed class Copy<T>(Task<T> reading, Func<Exception, T> standIn) : Copy where T : class
    {
        private T? _asset;

        public Task Reading => reading;

        /// <summary>Waits for the file if it is still being read.</summary>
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
