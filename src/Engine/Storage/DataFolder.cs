using System.Collections.Concurrent;

namespace Engine;

/// <summary>Thrown when another running game holds the folder.</summary>
public sealed class FolderInUseException(string path) : Exception($"Another game is using {path}");

/// <summary>
/// Where one player's files lie. Only one game at a time may hold it. A game without a folder, or with one that can't be
/// written, plays on and forgets. Nobody waits for the disk: files are written one after another in the background.
/// </summary>
public sealed class DataFolder : IDisposable
{
    // every system takes as many, in any script
    private const int LongestName = 60;

    private readonly Log _log;
    private readonly string? _path;
    private readonly FileStream? _lock;
    private readonly ConcurrentDictionary<string, Exception> _failures = new();
    private Task _writing = Task.CompletedTask;
    private Page? _last;
    private bool _isSealed;

    private DataFolder(string? path, FileStream? held, Log log) => (_path, _lock, _log) = (path, held, log);

    /// <summary>False while the player must fear that nothing will be left of this visit.</summary>
    public bool IsWritable => _path is null || CanTry && _failures.IsEmpty;

    /// <summary>A file's next text, until the disk takes it.</summary>
    private sealed class Page(string name, string text)
    {
        private string? _text = text;

        public string Name => name;

        /// <summary>False if the disk was faster.</summary>
        public bool TryReplace(string newer) => Interlocked.Exchange(ref _text, newer) is not null;

        public string Take() => Interlocked.Exchange(ref _text, null)!;
    }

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
            return new DataFolder(path, null, log);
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
            _isSealed = true;
            return null;
        }
    }

    /// <summary>
    /// What is written later never comes to the disk earlier, so that one file may count on another. Of several texts in a row for the
    /// same file, only the latest is written.
    /// </summary>
    public void Write(string name, string text)
    {
        if (!CanTry || _last?.Name == name && _last.TryReplace(text))
            return;
        var page = _last = new Page(name, text);
        _writing = _writing.ContinueWith(_ => Write(page), TaskScheduler.Default);
    }

    /// <summary>Keeps what can be had again from elsewhere. It is whole or missing.</summary>
    public void WriteCopy(string name, byte[] content)
    {
        if (!CanTry)
            return;
        var path = Path.Combine(_path!, name);
        _writing = _writing.ContinueWith(_ =>
        {
            try
            {
                File.WriteAllBytes(path + ".new", content);
                File.Move(path + ".new", path, overwrite: true);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                _log.Message($"No copy of {name} is kept: {exception.Message}");
            }
        }, TaskScheduler.Default);
    }

    public byte[]? ReadCopy(string name)
    {
        try
        {
            return _path is null ? null : File.ReadAllBytes(Path.Combine(_path, name));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Ends when all that was written until now is on the disk, or can't be.</summary>
    public Task Written => _writing;

    /// <summary>Returns when all that was written is on the disk.</summary>
    public void Finish() => _writing.Wait();

    /// <summary>Keeps a copy of a text that the game will write over, in a file of its own. It is there when this returns.</summary>
    public void Keep(string name, string text)
    {
        if (!CanTry)
            return;
        try
        {
            AtomicFile.Write(AtomicFile.KeptName(Path.Combine(_path!, FileNameOf(name))), text);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _log.Error($"No copy of \"{name}\" can be kept", exception);
        }
    }

    /// <summary>Keeps what the game can't read, and says so.</summary>
    public void SetAside(string name, string text, Exception? reason = null)
    {
        _log.Error($"\"{name}\" can't be read; it is kept aside and begins anew", reason);
        Keep(name, text);
    }

    public void Dispose()
    {
        Finish();
        _lock?.Dispose();
    }

    private bool CanTry => _lock is not null && !_isSealed;

    private void Write(Page page)
    {
        try
        {
            AtomicFile.Write(Path.Combine(_path!, page.Name), page.Take());
            _failures.TryRemove(page.Name, out _);
        }
        catch (Exception exception)
        {
            // once is enough: a full disk stays full for a while
            if (_failures.TryAdd(page.Name, exception))
                _log.Error($"{page.Name} can't be saved", exception);
        }
    }

    private static string FileNameOf(string name) => string.Concat(name.Take(LongestName).Select(c => char.IsLetterOrDigit(c) || c == '-' ? c : '_'));

    /// <summary>Sharing and lock violations on Windows, EAGAIN on Linux and macOS: .NET has no common name for them.</summary>
    private static bool IsHeldByOther(IOException exception) => (exception.HResult & 0xffff) is 32 or 33 or 11 or 35;
}
