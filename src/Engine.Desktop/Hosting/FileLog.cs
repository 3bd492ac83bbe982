using System.Globalization;

namespace Engine.Desktop;

/// <summary>Writes the log to the console and to a file. When the file has grown too long, it becomes the previous one.</summary>
internal sealed class FileLog : IDisposable
{
    private const long LongestFile = 1_000_000;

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

    public void Write(LogEntry entry)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd HH:mm:ss} {entry}");
        (entry.Level == LogLevel.Message ? Console.Out : Console.Error).WriteLine(line);
        lock (_gate)
        {
            if (_writer is null)
                return;
            try
            {
                _writer.WriteLine(line);
                if (_writer.BaseStream.Length > LongestFile)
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

    private void Open()
    {
        try
        {
            _writer?.Dispose();
            Directory.CreateDirectory(Path.GetDirectoryName(_file)!);
            if (new FileInfo(_file!) is { Exists: true, Length: > LongestFile / 2 })
                File.Move(_file!, _file + ".old", overwrite: true);
            _writer = new StreamWriter(_file!, append: true) { AutoFlush = true };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _writer = null;
            Console.Error.WriteLine($"No log file: {exception.Message}");
        }
    }
}
