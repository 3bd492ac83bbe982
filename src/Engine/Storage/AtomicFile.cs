using System.Text;

namespace Engine;

/// <summary>How much of a stored file is usable. Of a file and its backup, the one in the better condition is loaded.</summary>
public enum FileCondition
{
    /// <summary>There is no file, or it can't be parsed.</summary>
    Unusable,

    /// <summary>The file lacks its main content.</summary>
    Incomplete,

    /// <summary>The main content can be parsed, but has changed since it was written.</summary>
    Damaged,

    Whole,
}

/// <summary>Which version of a file was read.</summary>
public enum FileSource
{
    /// <summary>The file itself, if there is one.</summary>
    Current,

    Backup,

    /// <summary>The file or its folder can't be opened.</summary>
    Unopened,
}

/// <summary>Writes files atomically: after a crash at any point, a reader finds either the old or the new version complete.</summary>
public static class AtomicFile
{
    private const string Kept = ".kept-";

    /// <summary>Options for a file that only the current user can access, as saves are private and may contain credentials.</summary>
    private static FileStreamOptions ForOwnerOnly
    {
        get
        {
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            // on Windows the user's data folder is already private
            if (!OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            return options;
        }
    }

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes a temporary file, flushes it to disk, then swaps it in. The previous version is kept as a ".last" backup.</summary>
    /// <param name="chooseBackup">Called just before the swap. May return another name for the backup.</param>
    public static void Write(string path, byte[] content, Func<string?>? chooseBackup = null)
    {
        var unfinished = path + ".new";
        File.Delete(unfinished);
        using (var stream = new FileStream(unfinished, ForOwnerOnly))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        if (File.Exists(path))
            File.Replace(unfinished, path, chooseBackup?.Invoke() ?? Last(path));
        else
            File.Move(unfinished, path);
    }

    /// <summary>
    /// Returns the parsed file or, if more of it is usable, its backup; null if neither can be parsed. A damaged file that isn't used is renamed and kept. Throws if a
    /// file can't be opened: it may be whole, so it must not be replaced.
    /// </summary>
    /// <param name="examine">Rates the parsed content. Without it, every file that can be parsed is whole.</param>
    public static T? Read<T>(string path, Func<string, T> parse, Log log, Func<T, FileCondition>? examine, out FileSource source) where T : class
    {
        source = FileSource.Current;
        var current = Examine(path);
        if (current.Condition == FileCondition.Whole)
            return current.Content;

        var backup = Examine(Last(path));
        var isBackupBetter = backup.Condition > current.Condition;
        if (backup.Damage is not null)
            SetAside(Last(path), backup.Damage);
        if (current.Damage is not null || isBackupBetter && current.Content is not null)
            SetAside(path, current.Damage);
        if (!isBackupBetter)
            return current.Content;
        source = FileSource.Backup;
        return backup.Content;

        (T? Content, FileCondition Condition, Exception? Damage) Examine(string file)
        {
            string text;
            try
            {
                text = File.ReadAllText(file);
            }
            catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
            {
                return default;
            }
            try
            {
                var content = parse(text);
                return (content, examine?.Invoke(content) ?? FileCondition.Whole, null);
            }
            catch (Exception exception)
            {
                return (null, FileCondition.Unusable, exception);
            }
        }

        void SetAside(string file, Exception? reason)
        {
            var kept = KeptName(file);
            log.Error($"{file} is damaged; it is kept as {Path.GetFileName(kept)}", reason);
            File.Move(file, kept);
        }
    }

    public static T? Read<T>(string path, Func<string, T> parse, Log log) where T : class => Read(path, parse, log, examine: null, out _);

    /// <summary>Whether there is a file or its backup. False if their folder can't be entered.</summary>
    public static bool Exists(string path) => File.Exists(path) || File.Exists(Last(path));

    /// <summary>Returns the path plus ".kept-" and the next unused number, such as "profile.kept-1".</summary>
    public static string KeptName(string path) => $"{path}{Kept}{KeptNumbers(path).LastOrDefault() + 1}";

    /// <summary>Deletes the oldest of a file's kept copies.</summary>
    public static void DropOldCopies(string path, int most)
    {
        foreach (var number in KeptNumbers(path).SkipLast(most))
            File.Delete($"{path}{Kept}{number}");
    }

    private static IEnumerable<int> KeptNumbers(string path)
    {
        var start = Path.GetFileName(path) + Kept;
        return Directory.EnumerateFiles(Path.GetDirectoryName(path)!, start + "*")
            .Select(file => int.TryParse(Path.GetFileName(file.AsSpan())[start.Length..], out var number) ? number : 0).Where(number => number > 0).Order();
    }

    private static string Last(string path) => path + ".last";
}
