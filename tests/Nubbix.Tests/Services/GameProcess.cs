using System.Diagnostics;

namespace Nubbix.Tests.Services;

/// <summary>Runs the game in a separate process (Nubbix.Saver) that plays until it is killed.</summary>
internal sealed class GameProcess(string folder, params string[] play) : IDisposable
{
    private readonly Process _program = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Nubbix.Saver.dll"), folder, .. play]) { RedirectStandardOutput = true })!;
    private Task? _end;

    /// <summary>Reads the next line of the process's output. Returns null once the process has exited.</summary>
    public ValueTask<string?> ReadLine() => _program.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken);

    /// <summary>Schedules the kill. Later calls have no effect.</summary>
    public void KillAfter(int milliseconds) => _end ??= End(milliseconds);

    public void Dispose()
    {
        _program.Kill();
        _program.Dispose();
    }

    private async Task End(int milliseconds)
    {
        await Task.Delay(milliseconds, TestContext.Current.CancellationToken);
        _program.Kill();
    }
}
