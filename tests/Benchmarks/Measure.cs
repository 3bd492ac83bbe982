using System.Diagnostics;

namespace Benchmarks;

public static class Measure
{
    /// <summary>The median time of one call, in milliseconds.</summary>
    public static double Median(int times, Action action)
    {
        var all = new double[times];
        for (var i = 0; i < times; i++)
        {
            var start = Stopwatch.GetTimestamp();
            action();
            all[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(all);
        return all[times / 2];
    }

    /// <summary>What one call allocates on average, on all threads.</summary>
    public static double Bytes(int times, Action action)
    {
        var before = GC.GetTotalAllocatedBytes(precise: true);
        for (var i = 0; i < times; i++)
            action();
        return (GC.GetTotalAllocatedBytes(precise: true) - before) / (double)times;
    }
}
