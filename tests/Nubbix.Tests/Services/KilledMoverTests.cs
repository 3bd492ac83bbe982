namespace Nubbix.Tests.Services;

public class KilledMoverTests
{
    [Fact]
    public async Task A_kill_during_a_profile_replacement_leaves_the_old_or_the_new_profile_intact()
    {
        using var folder = new TemporaryFolder();
        var (random, last, kills) = (new Random(3), 0, RandomRun.IsLong ? 100 : 4);
        for (var kill = 0; kill <= kills; kill++)
        {
            using var game = new GameProcess(folder.Path, "moves");
            var homes = 0;
            while (await game.ReadLine() is { } line)
            {
                homes++;
                if (kill < kills)
                    game.KillAfter(random.Next(1500));
                // the last process runs until it has replaced the profile once, however slow the machine is
                else if (homes == 2)
                    game.KillAfter(0);
                var numbers = line.Split(' ').Skip(1).Select(int.Parse).ToArray();
                // the kill may fall between replacing the profile and printing its number
                Assert.True(numbers[0] == numbers[1] && numbers[0] >= last && numbers[0] <= last + 1, $"after {kill} kills and pet {last}: {line}");
                last = numbers[0];
            }
            Assert.True(homes > 0, $"no game after {kill} kills");
        }
        Assert.True(last > 0, "the profile was never replaced");
    }
}
