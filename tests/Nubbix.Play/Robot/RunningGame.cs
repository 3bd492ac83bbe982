using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Nubbix.Play.Robot;

/// <summary>POSIX signal numbers.</summary>
public enum Signal { HangUp = 1, Interrupt = 2, Terminate = 15 }

/// <summary>The game running as a child process. Its log output is read line by line.</summary>
internal sealed partial class RunningGame : IDisposable
{
    private readonly Process _process;
    private readonly BlockingCollection<string> _lines = [];
    private readonly List<string> _read = [];
    private readonly ConcurrentQueue<string> _all = [];

    /// <summary>Starts the game; it renders offscreen if "display" is null. "output" redirects its console output to a file, and "settings" are environment variables.</summary>
    public RunningGame(string dataHome, string? display, string[]? arguments = null, string? output = null, params (string Name, string Value)[] settings)
    {
        var folder = AppContext.BaseDirectory.Replace(Path.Combine("tests", "Nubbix.Play"), Path.Combine("src", "Nubbix.Desktop"));
        // reset SIGINT and SIGHUP: a test run started in the background may ignore them, and the game would inherit that
        var start = new ProcessStartInfo("env", ["--default-signal=INT,HUP", .. output is null ? [] : new[] { "sh", "-c", $"exec \"$@\" > {output} 2>&1", "sh" }, "dotnet", Path.Combine(folder, "Nubbix.Desktop.dll"), .. arguments ?? []]) { RedirectStandardError = true, RedirectStandardOutput = true };
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        start.Environment["XDG_DATA_HOME"] = dataHome;
        // films are saved under the home directory
        start.Environment["HOME"] = dataHome;
        start.Environment["SDL_VIDEO_DRIVER"] = display is null ? "offscreen" : "x11";
        start.Environment["DISPLAY"] = display;
        foreach (var (name, value) in settings)
            start.Environment[name] = value;
        _process = Process.Start(start)!;
        _process.OutputDataReceived += (_, line) => AddLine(line.Data);
        _process.ErrorDataReceived += (_, line) => AddLine(line.Data);
        _process.BeginOutputReadLine();
        _process.BeginErrorReadLine();
    }

    public void Send(Signal signal) => Assert.Equal(0, SendSignal(_process.Id, signal));

    /// <summary>Reads the log until a line contains the text; fails on timeout.</summary>
    public void WaitFor(string text)
    {
        if (Find(text) is null)
            Assert.Fail($"The game never logged \"{text}\", but:\n{string.Join('\n', _read.TakeLast(20))}");
    }

    /// <summary>Returns the next log line that contains the text, or null on timeout.</summary>
    public string? Find(string text, double mostSeconds = 30)
    {
        var watch = Stopwatch.StartNew();
        while (_lines.TryTake(out var line, Math.Max(0, (int)(mostSeconds * 1000 - watch.ElapsedMilliseconds))))
        {
            _read.Add(line);
            if (line.Contains(text, StringComparison.Ordinal))
                return line;
        }
        return null;
    }

    /// <summary>True if any log line so far contains the text, including lines that were already read.</summary>
    public bool HasSaid(string text)
    {
        while (_lines.TryTake(out var line))
            _read.Add(line);
        return _read.Exists(line => line.Contains(text, StringComparison.Ordinal));
    }

    /// <summary>Number of log lines so far that contain the text. Unread lines stay unread.</summary>
    public int Count(string text) => _all.Count(line => line.Contains(text, StringComparison.Ordinal));

    /// <summary>Waits for the process to exit and returns the unread log lines.</summary>
    public IReadOnlyList<string> ReadToEnd()
    {
        _process.WaitForExit();
        return [.. _lines];
    }

    /// <summary>Waits for the process to exit and returns its exit code. The default timeout of one minute allows for a busy machine.</summary>
    public int WaitForEnd(TimeSpan? atMost = null)
    {
        Assert.True(_process.WaitForExit(atMost ?? TimeSpan.FromMinutes(1)), "still running");
        return _process.ExitCode;
    }

    public void Kill()
    {
        _process.Kill();
        _process.WaitForExit();
    }

    public void Dispose()
    {
        if (!_process.HasExited)
            Kill();
        _process.Dispose();
    }

    private void AddLine(string? line)
    {
        if (line is null)
            return;
        _all.Enqueue(line);
        _lines.Add(line);
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int SendSignal(int processId, Signal signal);
}
