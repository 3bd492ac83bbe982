using System.Text;

namespace Engine;

/// <summary>Files of which a reader finds one whole version or another, whenever the writer dies.</summary>
public static class AtomicFile
{
    /// <summary>What a player has is nobody else's business, and what proves who he is least of all.</summary>
    private static FileStreamOptions ForOwnerOnly
    {
        get
        {
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            // elsewhere the folder is his alone
            if (!OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            return options;
        }
    }

    /// <summary>Writes beside the file, makes sure that it is on the disk, and only then takes the old one's place, which stays as the last good one.</summary>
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

    /// <summary>The newest version that can be parsed, or null. What can't be is set aside under a name of its own.</summary>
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

    /// <summary>The file's name with the first free number: "profile.kept-1".</summary>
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
