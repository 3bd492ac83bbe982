using System.Diagnostics;

namespace Benchmarks;

public static class Measure
{
    /// <summary>The median time of one call, in milliseconds.</summary>
    public static double Median(int times, Action action) => Times(times, action)[times / 2];

    /// <summary>What each call takes in milliseconds, the quickest first.</summary>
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
    /// What one call takes on eight free cores, in milliseconds, however busy they are: this thread's work and an eighth of what others
    /// do for it meanwhile. Only Linux tells what one thread works.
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

    /// <summary>What one call allocates on average, on all threads.</summary>
    public static double Bytes(int times, Action action)
    {
        var before = GC.GetTotalAllocatedBytes(precise: true);
        for (var i = 0; i < times; i++)
            action();
        return (GC.GetTotalAllocatedBytes(precise: true) - before) / (double)times;
    }
}
