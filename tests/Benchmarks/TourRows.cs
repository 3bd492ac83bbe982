using System.Diagnostics;
using System.Globalization;

namespace Benchmarks;

/// <summary>What a long day leaves in memory. The tour runs in a process of its own, where nothing else counts.</summary>
public static class TourRows
{
    private const int Rounds = 5;

    public static IEnumerable<Row> Run()
    {
        using var tour = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Benchmarks.dll"), "tour"]) { RedirectStandardOutput = true })!;
        var memory = tour.StandardOutput.ReadToEnd().Split('\n').Where(line => line.StartsWith("MB ", StringComparison.Ordinal))
            .Select(line => double.Parse(line[3..], CultureInfo.InvariantCulture)).ToArray();
        if (memory.Length != Rounds + 1)
            throw new InvalidOperationException("The tour didn't come to its end");
        yield return new($"most memory on {Rounds} tours through all places", memory.Max(), 450, "MB");
        yield return new("  more of it on the last tour than on the second", memory[Rounds - 1] - memory[1], 20, "MB");
    }

    /// <summary>Prints the most memory after any frame of each round, and last the system's own peak, which also sees into frames.</summary>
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
