namespace Engine;

/// <summary>
/// The baked models, pictures and sounds, by their names below the content folder, without ending: "models/pet".
/// What is missing or damaged is replaced by something that can be seen (or not heard), and the log says so.
/// </summary>
public sealed class Content(Log log, string folder)
{
    private readonly Dictionary<(Type Type, string Name), Entry> _loaded = [];

    /// <summary>How many files have been read so far.</summary>
    public int Reads { get; private set; }

    /// <summary>Everybody who loads is a holder; the same asset is shared among them.</summary>
    public T Load<T>(string name) where T : class
    {
        if (!_loaded.TryGetValue((typeof(T), name), out var entry))
            _loaded[(typeof(T), name)] = entry = new Entry(Read<T>(name));
        entry.Holders++;
        return (T)entry.Asset;
    }

    /// <summary>The last holder's release forgets the asset; the next load reads the file again.</summary>
    public void Release<T>(string name) where T : class
    {
        if (_loaded.TryGetValue((typeof(T), name), out var entry) && --entry.Holders == 0)
            _loaded.Remove((typeof(T), name));
    }

    private T Read<T>(string name) where T : class
    {
        var kind = AssetKind.Of<T>();
        var file = Path.Combine(folder, name + kind.Ending);
        Reads++;
        try
        {
            return kind.Read(file);
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            log.Warning($"There is no {typeof(T).Name} \"{name}\" in {folder}");
        }
        catch (Exception exception)
        {
            log.Error($"The {typeof(T).Name} \"{name}\" can't be read", exception);
        }
        return kind.StandIn();
    }

    private sealed class Entry(object asset)
    {
        public object Asset => asset;
        public int Holders { get; set; }
    }
}
