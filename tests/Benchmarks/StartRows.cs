/*
 * Launches the desktop build as a child process with a fresh data folder, times it until its
 * output announces the arrival, and reads its working set five seconds later. The child lives
 * while the rows are enumerated, and the finally block ends it.
 */
using System.Diagnostics;

namespace Benchmarks;

/// <summary>Benchmarks start-up time and memory of the real executable, rendered offscreen.</summary>
public static class StartRows
{
    public static IEnumerable<Row> Run()
    {
        var folder = Directory.CreateTempSubdirectory("nubbix-start");
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Nubbix.Desktop.dll")]) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["XDG_DATA_HOME"] = folder.FullName;
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(start)!;
        try
        {
            // Standard error has to be drained, because a full pipe would block the child.
            game.BeginErrorReadLine();
            while (game.StandardOutput.ReadLine() is { } line && !line.Contains(Nubbix.App.AppEntryPoint.Arrival))
            {
            }
            yield return new("from the start to the pet on the screen", clock.Elapsed.TotalSeconds, 4, "s");

            Thread.Sleep(5000);
            // Process caches its figures, so WorkingSet64 needs a Refresh to be current.
            game.Refresh();
            yield return new("memory at home", game.WorkingSet64 / (double)(1 << 20), 400, "MB");
        }
        finally
        {
            // The process must be gone before its data folder is deleted.
            game.Kill();
            game.WaitForExit();
            folder.Delete(recursive: true);
        }
    }
}
