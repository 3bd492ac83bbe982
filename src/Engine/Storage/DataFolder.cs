namespace Engine;

/// <summary>Thrown when another running game holds the folder.</summary>
public sealed class FolderInUseException(string path) : Exception($"Another game is using {path}");

/// <summary>
/// Where one player's files lie. Only one game at a time may hold it. A game without a folder, or with one that can't be
/// written, plays on and forgets.
/// </summary>
public sealed class DataFolder : IDisposable
{
    // every system takes as many, in any script
    private const int LongestName = 60;

    private readonly Log _log;
    private readonly string? _path;
    private readonly FileStream? _lock;
    private bool _isSealed;

    private DataFolder(string? path, FileStream? held, Log log) => (_path, _lock, _log) = (path, held, log);

    /// <summary>False while the player must fear that nothing will be left of this visit.</summary>
    public bool IsWritable { get; private set; } = true;

    /// <summary>For games that are meant to leave nothing behind.</summary>
    public static DataFolder None(Log log) => new(null, null, log);

    /// <summary>The computer's usual place for a program's data.</summary>
    public static string Usual(string program) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), program);

    public static DataFolder Open(string path, Log log)
    {
        try
        {
            Directory.CreateDirectory(path);
            var held = new FileStream(Path.Combine(path, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return new DataFolder(path, held, log);
        }
        catch (IOException exception) when (IsHeldByOther(exception))
        {
            throw new FolderInUseException(path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Error($"Nothing can be saved in {path}", exception);
            return new DataFolder(path, null, log) { IsWritable = false };
        }
    }

    public T? Read<T>(string name, Func<string, T> parse) where T : class
    {
        if (_path is null)
            return null;
        try
        {
            return AtomicFile.Read(Path.Combine(_path, name), parse, _log);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // what can't be set aside must not be written over either
            _log.Error($"{name} can't be set aside, so nothing will be saved", exception);
            IsWritable = false;
            _isSealed = true;
            return null;
        }
    }

    public void Write(string name, string text) => Try(name, path => AtomicFile.Write(path, text));

    /// <summary>Keeps a copy of a text that the game will write over, in a file of its own.</summary>
    public void Keep(string name, string text) => Try(FileNameOf(name), path => File.WriteAllText(AtomicFile.KeptName(path), text));

    /// <summary>Keeps what the game can't read, and says so.</summary>
    public void SetAside(string name, string text, Exception? reason = null)
    {
        _log.Error($"\"{name}\" can't be read; it is kept aside and begins anew", reason);
        Keep(name, text);
    }

    public void Dispose() => _lock?.Dispose();

    private void Try(string name, Action<string> write)
    {
        if (_path is null || _lock is null || _isSealed)
            return;
        try
        {
            write(Path.Combine(_path, name));
            IsWritable = true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _log.Error($"{name} can't be saved", exception);
            IsWritable = false;
        }
    }

    private static string FileNameOf(string name) => string.Concat(name.Take(LongestName).Select(c => char.IsLetterOrDigit(c) || c == '-' ? c : '_'));

    /// <summary>Sharing and lock violations on Windows, EAGAIN on Linux and macOS: .NET has no common name for them.</summary>
    private static bool IsHeldByOther(IOException exception) => (exception.HResult & 0xffff) is 32 or 33 or 11 or 35;
}
