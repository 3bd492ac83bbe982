using System.Diagnostics;

namespace Benchmarks;

public static class Measure
{
    /// <summary>The median time of one call, in milliseconds.</summary>
    public static double Median(int times, Action action) => Times(times, action)[times / 2];

    /// <summary>Returns the duration of each call in milliseconds, sorted ascending.</summary>
    public static double[] Times(int times, Action action)
    {
        var all = new double[times];
        for (var i = 0; i < times; i++)
        {
            var start = Stopwatch.GetTimestamp();
            action();
            all[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(all);
        return all;
    }

    /// <summary>
    /// Estimates one call's duration in milliseconds on eight idle cores, independent of machine load: this thread's CPU time plus an eighth of the other threads'.
    /// Linux only, as it reads /proc.
    /// </summary>
    public static double Shared(int times, Action action)
    {
        var (before, ownBefore) = (Environment.CpuUsage.TotalTime.TotalMilliseconds, OwnTime());
        for (var i = 0; i < times; i++)
            action();
        var own = OwnTime() - ownBefore;
        var others = Environment.CpuUsage.TotalTime.TotalMilliseconds - before - own;
        return (own + others / 8) / times;

        static double OwnTime() => long.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0]) / 1e6;
    }

    /// <summary>Returns the average bytes allocated per call, on all threads.</summary>
    public static double Bytes(int times, Action action)
    {
        var before = GC.GetTotalAllocatedBytes(precise: true);
        for (var i = 0; i < times; i++)
            action();
        return (GC.GetTotalAllocatedBytes(precise: true) - before) / (double)times;
    }
}
