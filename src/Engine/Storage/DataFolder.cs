using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>Thrown when another running game has locked the folder.</summary>
public sealed class FolderInUseException(string path) : Exception($"Another game is using {path}");

/// <summary>
/// The folder with one player's files, locked by one game at a time. Without a folder, and while it isn't writable, the game runs without saving. Writes don't block:
/// they run in order on a background thread.
/// </summary>
public sealed class DataFolder : IDisposable
{
    // a file name of this many characters is valid on every file system, even with multi-byte characters
    private const int MaxNameLength = 60;

    /// <summary>How many versions that other programs wrote are kept of a file. Two open games that share a folder through a sync program add one at every save.</summary>
    private const int MaxForeignVersions = 1000;

    private readonly Log _log;
    private readonly string? _path;
    private readonly ConcurrentDictionary<string, Exception> _failures = new();

    /// <summary>
    /// Files that couldn't be opened at the start. The value is true for a file that exists: it is never written, as it may be whole. It is false while the folder
    /// can't be entered.
    /// </summary>
    private readonly ConcurrentDictionary<string, bool> _unopened = new();

    /// <summary>Hashes of the files as this game last read or wrote them; null for a file that didn't exist, empty if there was only its backup.</summary>
    private readonly ConcurrentDictionary<string, string?> _known = new();

    /// <summary>Copies that couldn't be written yet. No other file is written before them, because it may replace what they hold.</summary>
    private readonly ConcurrentQueue<(string Name, string Text)> _dueCopies = new();

    private FileStream? _lock;
    private Task _writing = Task.CompletedTask;
    private PendingWrite? _last;

    private DataFolder(string? path, FileStream? held, Log log) => (_path, _lock, _log) = (path, held, log);

    /// <summary>False while writes to the folder are failing, which means that progress may be lost.</summary>
    public bool IsWritable => _path is null || _lock is not null && _failures.IsEmpty && !_unopened.Values.Contains(true);

    /// <summary>A queued write. Its text can be replaced until the background thread takes it.</summary>
    private sealed class PendingWrite(string name, string text)
    {
        private string? _text = text;

        public string Name => name;

        /// <summary>Replaces the text. Returns false if the write has already started.</summary>
        public bool TryReplace(string newer) => Interlocked.Exchange(ref _text, newer) is not null;

        public string Take() => Interlocked.Exchange(ref _text, null)!;
    }

    /// <summary>Creates an instance without a folder, which saves nothing.</summary>
    public static DataFolder None(Log log) => new(null, null, log);

    /// <summary>Returns the system's standard data folder for a program.</summary>
    public static string Usual(string program) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), program);

    public static DataFolder Open(string path, Log log)
    {
        try
        {
            return new DataFolder(path, Lock(path), log);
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

    /// <summary>True for a file that couldn't be opened at the start, until this game has written it.</summary>
    public bool IsUnopened(string name) => _unopened.ContainsKey(name);

    public T? Read<T>(string name, Func<string, T> parse) where T : class => Read(name, parse, examine: null, out _);

    /// <summary>Like <see cref="AtomicFile.Read{T}(string, Func{string, T}, Log, Func{T, FileCondition}?, out FileSource)"/>, but returns null for a file that can't be opened.</summary>
    public T? Read<T>(string name, Func<string, T> parse, Func<T, FileCondition>? examine, out FileSource source) where T : class
    {
        source = FileSource.Current;
        if (_path is null)
            return null;
        var path = Path.Combine(_path, name);
        try
        {
            _known[name] = HashOf(path) ?? (AtomicFile.Exists(path) ? "" : null);
            var content = AtomicFile.Read(path, parse, _log, examine, out source);
            _unopened.TryRemove(name, out _);
            return content;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // if the folder can't be entered, which Open has logged, the next write tries again
            if (_unopened[name] = AtomicFile.Exists(path))
                _log.Error($"{name} can't be opened or set aside, so it will not be saved", exception);
            return null;
        }
    }

    /// <summary>
    /// Queues a write. Writes reach the disk in order, so one file may rely on an earlier one. Consecutive queued writes to the same file are merged into the
    /// latest.
    /// </summary>
    public void Write(string name, string text)
    {
        if (_path is null || _last?.Name == name && _last.TryReplace(text))
            return;
        var write = _last = new PendingWrite(name, text);
        _writing = _writing.ContinueWith(_ => Write(write), TaskScheduler.Default);
    }

    /// <summary>Queues an atomic write of a cache file, whose content can be fetched again. A failure is only logged.</summary>
    public void WriteCopy(string name, byte[] content)
    {
        if (_lock is null)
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
                _log.Message($"No copy of {name} is kept: {exception}");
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

    /// <summary>Deletes all but the newest backups of a text that <see cref="Keep"/> wrote.</summary>
    public void DropOldCopies(string name, int most)
    {
        try
        {
            if (_path is not null)
                AtomicFile.DropOldCopies(Path.Combine(_path, FileNameOf(name)), most);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _log.Message($"Old copies of \"{name}\" can't be deleted: {exception.Message}");
        }
    }

    /// <summary>Completes when all writes queued so far have finished or failed.</summary>
    public Task Written => _writing;

    /// <summary>Blocks until all queued writes have finished.</summary>
    public void Finish() => _writing.Wait();

    /// <summary>Synchronously writes a backup of a text that the game is about to overwrite, to a new file. If that fails, no file is written before this copy.</summary>
    public void Keep(string name, string text)
    {
        if (!TryKeep(name, text))
            _dueCopies.Enqueue((name, text));
    }

    /// <summary>Like Keep, but returns false if the copy can't be written: the text must then not be overwritten.</summary>
    public bool TryKeep(string name, string text)
    {
        if (_lock is null)
            return _path is null;
        try
        {
            WriteKept(name, text);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _log.Error($"No copy of \"{name}\" can be kept", exception);
            return false;
        }
    }

    /// <summary>Backs up a text that the game can't read, and logs an error.</summary>
    public void SetAside(string name, string text, Exception? reason = null)
    {
        _log.Error($"\"{name}\" can't be read; it is backed up and reset", reason);
        Keep(name, text);
    }

    public void Dispose()
    {
        Finish();
        _lock?.Dispose();
    }

    private void Write(PendingWrite write)
    {
        var text = write.Take();
        try
        {
            if (_lock is null || !File.Exists(LockOf(_path!)))
                Relock();
            for (; _dueCopies.TryPeek(out var copy); _dueCopies.TryDequeue(out _))
                WriteKept(copy.Name, copy.Text);
            Replace(write.Name, text);
            _failures.TryRemove(write.Name, out _);
            _unopened.TryRemove(new(write.Name, false));
        }
        catch (Exception exception)
        {
            // log only the first failure: a full disk stays full for a while
            if (_failures.TryAdd(write.Name, exception))
                _log.Error($"{write.Name} can't be saved", exception);
        }
    }

    /// <summary>Writes a file, unless it is protected. If another program has changed it since this game last read or wrote it, that version is kept.</summary>
    private void Replace(string name, string text)
    {
        if (_unopened.GetValueOrDefault(name))
            return;
        var (path, content) = (Path.Combine(_path!, name), Encoding.UTF8.GetBytes(text));
        string? kept = null;
        AtomicFile.Write(path, content, () => kept = _known.TryGetValue(name, out var known) && HashOf(path) != known ? KeptName(name) : null);
        _known[name] = Convert.ToHexString(SHA256.HashData(content));
        if (kept is null)
            return;
        _log.Error($"Another program has changed {path}; its version is kept as {Path.GetFileName(kept)}");
        DropOldCopies(name, MaxForeignVersions);
    }

    /// <summary>Locks the folder if that failed at the start, or makes it again after it was deleted.</summary>
    private void Relock()
    {
        var (old, held) = (_lock, Lock(_path!));
        if (old is null)
            ProtectFound();
        _lock = held;
        old?.Dispose();
    }

    /// <summary>Protects files that the game didn't find while the folder couldn't be used, for example because its disk wasn't plugged in.</summary>
    private void ProtectFound()
    {
        foreach (var (name, _) in _known.Where(file => file.Value is null && AtomicFile.Exists(Path.Combine(_path!, file.Key))))
        {
            _log.Error($"{name} couldn't be reached at the start and is there now. It is left as it is, so this game's version will not be saved");
            _unopened[name] = true;
        }
    }

    private void WriteKept(string name, string text) => AtomicFile.Write(KeptName(name), text);

    private string KeptName(string name) => AtomicFile.KeptName(Path.Combine(_path!, FileNameOf(name)));

    private static string? HashOf(string path)
    {
        if (!File.Exists(path))
            return null;
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
        return Convert.ToHexString(SHA256.HashData(file));
    }

    private static string LockOf(string path) => Path.Combine(path, "lock");

    private static FileStream Lock(string path)
    {
        Directory.CreateDirectory(path);
        return new FileStream(LockOf(path), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    }

    private static string FileNameOf(string name) => string.Concat(name.Take(MaxNameLength).Select(c => char.IsLetterOrDigit(c) || c == '-' ? c : '_'));

    /// <summary>Detects a locked file: sharing and lock violations on Windows, EAGAIN on Linux and macOS. .NET has no common error for them.</summary>
    private static bool IsHeldByOther(IOException exception) => (exception.HResult & 0xffff) is 32 or 33 or 11 or 35;
}
