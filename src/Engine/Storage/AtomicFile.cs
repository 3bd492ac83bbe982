using System.Text;

namespace Engine;

/// <summary>Writes files atomically: after a crash at any point, a reader finds either the old or the new version complete.</summary>
public static class AtomicFile
{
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

    /// <summary>Writes a temporary file, flushes it to disk, then swaps it in. The previous version is kept as a ".last" backup.</summary>
    public static void Write(string path, string text)
    {
        var unfinished = path + ".new";
        File.Delete(unfinished);
        using (var stream = new FileStream(unfinished, ForOwnerOnly))
        {
            stream.Write(Encoding.UTF8.GetBytes(text));
            stream.Flush(flushToDisk: true);
        }
        if (File.Exists(path))
            File.Replace(unfinished, path, Last(path));
        else
            File.Move(unfinished, path);
    }

    /// <summary>Returns the parsed file, or else its backup, or else null. A file that can't be parsed is renamed and kept.</summary>
    public static T? Read<T>(string path, Func<string, T> parse, Log log) where T : class
    {
        foreach (var file in new[] { path, Last(path) })
        {
            if (!File.Exists(file))
                continue;
            try
            {
                return parse(File.ReadAllText(file));
            }
            catch (Exception exception)
            {
                var kept = KeptName(file);
                log.Error($"{file} can't be read; it is kept as {Path.GetFileName(kept)}", exception);
                File.Move(file, kept);
            }
        }
        return null;
    }

    /// <summary>Returns the path plus ".kept-" and the lowest unused number, such as "profile.kept-1".</summary>
    public static string KeptName(string path)
    {
        for (var i = 1; ; i++)
        {
            var name = $"{path}.kept-{i}";
            if (!File.Exists(name))
                return name;
        }
    }

    private static string Last(string path) => path + ".last";
}
