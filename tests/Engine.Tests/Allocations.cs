namespace Engine.Tests;

/// <summary>Counts the memory that code allocates on the current thread.</summary>
public static class Allocations
{
    /// <summary>
    /// Repeats the action until the given number of runs has passed without a garbage collection, and returns the bytes that each of these runs allocated, in ascending
    /// order. A collection, which any thread can cause, changes the count of every thread.
    /// </summary>
    public static long[] Of(int runs, Action action)
    {
        var counts = new List<long>(runs);
        while (counts.Count < runs)
        {
            // compare the pauses, because a background collection changes the count more than once
            var pauses = GC.GetTotalPauseDuration();
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            if (GC.GetTotalPauseDuration() == pauses)
                counts.Add(bytes);
        }
        return [.. counts.Order()];
    }
}
