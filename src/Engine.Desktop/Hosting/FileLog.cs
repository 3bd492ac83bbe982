using System.Globalization;

namespace Engine.Desktop;

/// <summary>Writes the log to the console and to a file. A file that grows too large is rotated to "log.txt.old".</summary>
internal sealed class FileLog : IDisposable
{
    private const long MaxFileBytes = 1_000_000;

    private readonly string? _file;
    private readonly Lock _gate = new();
    private StreamWriter? _writer;

    public FileLog(string? folder)
    {
        if (folder is null)
            return;
        _file = Path.Combine(folder, "log.txt");
        Open();
    }

    /// <summary>A sentence that tells the player where the log file is, or empty if there is none.</summary>
    public string Place => _writer is null ? "" : $"Details are in {_file}";

    public void Write(LogEntry entry)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd HH:mm:ss} {entry}");
        WriteToConsole(line, isError: entry.Level != LogLevel.Message);
        lock (_gate)
        {
            if (_writer is null)
                return;
            try
            {
                _writer.WriteLine(line);
                if (_writer.BaseStream.Length > MaxFileBytes)
                    Open();
            }
            catch (IOException)
            {
                // a full disk must not end the game; the console still has the line
                _writer = null;
            }
        }
    }

    public void Dispose() => _writer?.Dispose();

    /// <summary>Writes a line to the console. Errors are ignored, as the terminal may be closed or redirected to a full disk.</summary>
    public static void WriteToConsole(string line, bool isError)
    {
        try { (isError ? Console.Error : Console.Out).WriteLine(line); }
        catch (IOException) { }
    }

    private void Open()
    {
        try
        {
            _writer?.Dispose();
            Directory.CreateDirectory(Path.GetDirectoryName(_file)!);
            if (new FileInfo(_file!) is { Exists: true, Length: > MaxFileBytes / 2 })
                File.Move(_file!, _file + ".old", overwrite: true);
            _writer = new StreamWriter(new FileStream(_file!, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _writer = null;
            WriteToConsole($"No log file: {exception.Message}", isError: true);
        }
    }
}
