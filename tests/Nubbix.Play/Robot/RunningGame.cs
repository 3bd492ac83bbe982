using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Nubbix.Play.Robot;

/// <summary>POSIX signal numbers.</summary>
public enum Signal { HangUp = 1, Interrupt = 2, Terminate = 15 }

/// <summary>The program as the system starts and ends it. What it says is read in order.</summary>
internal sealed partial class RunningGame : IDisposable
{
    private readonly Process _process;
    private readonly BlockingCollection<string> _lines = [];
    private readonly List<string> _read = [];

    /// <summary>Without a display it draws where nobody sees it. What it says may go to a file instead.</summary>
    public RunningGame(string dataHome, string? display, string[]? arguments = null, string? output = null, params (string Name, string Value)[] settings)
    {
        var folder = AppContext.BaseDirectory.Replace(Path.Combine("tests", "Nubbix.Play"), Path.Combine("src", "Nubbix.Desktop"));
        // whoever runs the tests in the background may have had some signals ignored, and programs inherit that
        var start = new ProcessStartInfo("env", ["--default-signal=INT,HUP", .. output is null ? [] : new[] { "sh", "-c", $"exec \"$@\" > {output} 2>&1", "sh" }, "dotnet", Path.Combine(folder, "Nubbix.Desktop.dll"), .. arguments ?? []]) { RedirectStandardError = true, RedirectStandardOutput = true };
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        start.Environment["XDG_DATA_HOME"] = dataHome;
        // the player's own, where his films go
        start.Environment["HOME"] = dataHome;
        start.Environment["SDL_VIDEO_DRIVER"] = display is null ? "offscreen" : "x11";
        start.Environment["DISPLAY"] = display;
        foreach (var (name, value) in settings)
            start.Environment[name] = value;
        _process = Process.Start(start)!;
        _process.OutputDataReceived += (_, line) => Hear(line.Data);
        _process.ErrorDataReceived += (_, line) => Hear(line.Data);
        _process.BeginOutputReadLine();
        _process.BeginErrorReadLine();
    }

    public void Send(Signal signal) => Assert.Equal(0, SendSignal(_process.Id, signal));

    /// <summary>Reads on until the log says this.</summary>
    public void WaitFor(string text)
    {
        if (Find(text) is null)
            Assert.Fail($"The game never said \"{text}\", but:\n{string.Join('\n', _read.TakeLast(20))}");
    }

    /// <summary>The next line with this text. Null if there is none for so long.</summary>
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

    /// <summary>Whether it has said this at any time, also while somebody listened for something else.</summary>
    public bool HasSaid(string text)
    {
        while (_lines.TryTake(out var line))
            _read.Add(line);
        return _read.Exists(line => line.Contains(text, StringComparison.Ordinal));
    }

    /// <summary>What it said after that until its end.</summary>
    public IReadOnlyList<string> ReadToEnd()
    {
        _process.WaitForExit();
        return [.. _lines];
    }

    /// <summary>Waits until it has ended of its own accord, and gives the exit code. A busy computer takes its time.</summary>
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

    private void Hear(string? line)
    {
        if (line is not null)
            _lines.Add(line);
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int SendSignal(int processId, Signal signal);
}
