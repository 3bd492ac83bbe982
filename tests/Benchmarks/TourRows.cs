using System.Diagnostics;
using System.Globalization;

namespace Benchmarks;

/// <summary>Benchmarks memory use over a long session. The tour runs in its own process, so other benchmarks don't affect it.</summary>
public static class TourRows
{
    private const int Rounds = 5;

    public static IEnumerable<Row> Run()
    {
        using var tour = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Benchmarks.dll"), "tour"]) { RedirectStandardOutput = true })!;
        var memory = tour.StandardOutput.ReadToEnd().Split('\n').Where(line => line.StartsWith("MB ", StringComparison.Ordinal))
            .Select(line => double.Parse(line[3..], CultureInfo.InvariantCulture)).ToArray();
        if (memory.Length != Rounds + 1)
            throw new InvalidOperationException("The tour didn't finish");
        yield return new($"peak memory on {Rounds} tours through all places", memory.Max(), 450, "MB");
        yield return new("  growth from the second tour to the last", memory[Rounds - 1] - memory[1], 20, "MB");
    }

    /// <summary>Prints each round's peak memory, sampled after every frame, and finally the OS's peak, which includes spikes within frames.</summary>
    public static void Travel()
    {
        using var tour = new Tour();
        for (var round = 0; round < Rounds; round++)
        {
            var most = 0.0;
            foreach (var (place, visit) in tour.Places)
            {
                var memory = Megabytes(tour.MostMemoryDuring(visit));
                Console.WriteLine($"{place,-16} {memory:F0} MB at most, {Megabytes(Environment.WorkingSet):F0} afterwards, of it {Megabytes(GC.GetTotalMemory(false)):F0} managed");
                most = Math.Max(most, memory);
            }
            Console.WriteLine($"MB {most:F1}");
        }
        Console.WriteLine($"MB {Megabytes(Process.GetCurrentProcess().PeakWorkingSet64):F1}");
    }

    private static double Megabytes(long bytes) => bytes / (double)(1 << 20);
}
