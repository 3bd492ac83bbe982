namespace Nubbix.Tests.Pet;

public class FrameTests
{
    [Fact]
    public void An_idle_frame_at_home_allocates_less_than_a_kilobyte()
    {
        using var game = new PetGame();
        game.Host.Run(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Host.Run(10);
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / 600;
        Assert.True(bytes < 1024, $"a frame allocates {bytes} bytes");
    }
}
