using System.Diagnostics;

namespace Nubbix.Tests.Services;

/// <summary>A game in a program of its own, Nubbix.Saver, which plays there until it is killed.</summary>
internal sealed class DoomedGame(string folder, params string[] play) : IDisposable
{
    private readonly Process _program = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Nubbix.Saver.dll"), folder, .. play]) { RedirectStandardOutput = true })!;
    private Task? _end;

    /// <summary>What it says next; null when it is dead.</summary>
    public ValueTask<string?> Listen() => _program.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken);

    /// <summary>Once is enough.</summary>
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
