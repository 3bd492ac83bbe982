/*
 * Checks that Allocations.Of gives exact counts while another thread keeps causing garbage
 * collections.
 */
namespace Engine.Tests;

public class AllocationsTests
{
    [Fact]
    public async Task Garbage_collections_of_other_threads_do_not_change_the_count()
    {
        using var end = new CancellationTokenSource();
        var other = Task.Run(() =>
        {
            var kept = new object[1000];
            // Overwriting 1000 slots with arrays of changing size keeps producing garbage.
            for (var i = 0; !end.IsCancellationRequested; i++)
                kept[i % kept.Length] = new byte[i % 5000];
        }, TestContext.Current.CancellationToken);

        var numbers = new float[100_000];
        var none = Allocations.Of(1000, () => numbers.AsSpan().Reverse());
        var arrays = Allocations.Of(100, () => numbers = new float[1000]);

        end.Cancel();
        await other;
        // The counts are ascending, so the last one is the largest.
        Assert.Equal(0, none[^1]);
        // 1000 floats take 4000 bytes, plus the array's header.
        Assert.All(arrays, bytes => Assert.InRange(bytes, 4000, 4100));
    }
}
