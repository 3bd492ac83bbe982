namespace Engine.Tests;

public class AllocationsTests
{
    [Fact]
    public async Task Garbage_collections_of_other_threads_do_not_change_the_count()
    {
        using var end = new CancellationTokenSource();
        var others = Enumerable.Range(0, 4).Select(_ => Task.Run(() =>
        {
            var kept = new object[1000];
            for (var i = 0; !end.IsCancellationRequested; i++)
                kept[i % kept.Length] = new byte[i % 5000];
        })).ToArray();

        var numbers = new float[20_000];
        var counts = Allocations.Of(3000, () => numbers.AsSpan().Sort());
        var arrays = Allocations.Of(100, () => numbers = new float[numbers.Length]);

        end.Cancel();
        await Task.WhenAll(others);
        Assert.Equal(0, counts[^1]);
        Assert.All(arrays, bytes => Assert.InRange(bytes, 80_000, 80_100));
    }
}
