/*
 * Keeps the average allocation of an idle frame within 1024 bytes, measured after five seconds.
 */
namespace Nubbix.Tests.Pet;

public class FrameTests
{
    [Fact]
    public void An_idle_frame_at_home_allocates_less_than_a_kilobyte()
    {
        using var game = new PetGame();
        game.Host.Run(5);
        Assert.InRange(Allocations.Of(600, () => game.Host.Step()).Average(), 0, 1024);
    }
}
