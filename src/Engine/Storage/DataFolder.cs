namespace Engine;

/// Thrown when another running game holds the folder.
public sealed class FolderInUseException(string path) : Exception($"Another game is using {path}");

/// Where one player's files lie. Only one game at a time may hold it. A game without a folder, or with one that can't be
/// written, plays on and forgets.
public sealed class DataFolder : IDisposable
{
    // every system takes as many, in any script
    private const int LongestName = 60;

    private readonly Log _log;
    private readonly string? _path;
    private readonly FileStream? _lock;
    private bool _isSealed;

    private DataFolder(string? path, FileStream? held, Log log) => (_path, _lock, _log) = (path, held, log);

    /// False while the player must fear that nothing will be left of this visit.
    public bool IsWritable { get; private set; } = true;

    /// For games that are meant to leave nothing behind.
    public static DataFolder None(Log log) => new(null, null, log);

    /// The computer's usual place for a program's data.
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

    /// Keeps a copy of a text that the game will write over, in a file of its own.
    public void Keep(string name, string text) => Try(FileNameOf(name), path => File.WriteAllText(AtomicFile.KeptName(path), text));

    /// Keeps what the game can't read, and says so.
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

    /// Sharing and lock violations on Windows, EAGAIN on Linux and macOS: .NET has no common name for them.
    private static bool IsHeldByOther(IOException exception) => (exception.HResult & 0xffff) is 32 or 33 or 11 or 35;
}
