using Nubbix.Game.Services.Properties;
using Nubbix.Tests.App;

namespace Nubbix.Tests.MiniGames;

[Collection<Alone>]
public sealed class MemoryTests
{
    private static readonly int Visits = RandomRun.IsLong ? 50 : 5;

    [Fact]
    public void Repeated_rounds_leak_no_memory()
    {
        using var arcade = new Arcade();
        var home = new List<long>();
        for (var visit = 0; visit < Visits; visit++)
        {
            arcade.Game.Set(PropertyType.Energy, 1);
            arcade.Load();
            arcade.Hit(3);
            var first = arcade.Scene;
            arcade.Host.Do(arcade.Play.Restart);
            Assert.True(arcade.Host.RunUntil(() => arcade.IsPlaying && arcade.Scene != first), "no second round");
            arcade.Hit(3);
            arcade.Host.Do(arcade.Play.Quit);
            Assert.True(arcade.Host.RunUntil(() => arcade.IsHome), "the player doesn't come home");
            arcade.Host.Run(2);
            first = null;
            home.Add(GC.GetTotalMemory(forceFullCollection: true));
        }
        Assert.InRange(home[^1], 0, 1.05 * home[1]);
    }
}
