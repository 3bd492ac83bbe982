using System.Diagnostics;

namespace Nubbix.Tests.Pet;

public class FrameTests
{
    [Fact]
    public void An_idle_frame_at_home_is_cheap()
    {
        using var game = new PetGame();
        game.Host.Run(5);
        var times = new List<double>();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 600; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            game.Host.Step();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / 600;
        times.Sort();
        Assert.True(bytes < 1024, $"a frame allocates {bytes} bytes");
        // other programs may slow some frames down, but not most of them
        Assert.True(times[120] < 1, $"a frame takes {times[120]:F2} ms");
    }
}
