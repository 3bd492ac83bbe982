using Nubbix.Tests.Services;

namespace Nubbix.Tests.Rewards;

public class KilledOverGiftsTests
{
    /// <summary>Runs four processes in parallel, since start-up takes most of the time.</summary>
    [Theory]
    [InlineData("gifts")]
    [InlineData("tasks")]
    [InlineData("days")]
    [InlineData("levels")]
    public Task Each_reward_is_given_exactly_once_whenever_the_game_is_killed(string kind)
    {
        var kills = RandomRun.IsLong ? 25 : 3;
        return Task.WhenAll(Enumerable.Range(1, 4).Select(seed => Play(kind, new Random(seed), kills)));
    }

    private static async Task Play(string kind, Random random, int kills)
    {
        using var folder = new TemporaryFolder();
        var (promised, isTaken) = (0, false);
        for (var kill = 0; kill <= kills; kill++)
        {
            using var game = new GameProcess(folder.Path, kind);
            Assert.Equal("home", await game.ReadLine());
            if (kill < kills)
                game.KillAfter(random.Next(1500));
            while (await game.ReadLine() is { } line)
            {
                int[] numbers = [.. line.Split(' ').Skip(1).Select(int.Parse)];
                // the kill may fall between saving a reward and printing it
                Assert.InRange(numbers[0], promised, promised + 1);
                Assert.True(numbers.Distinct().Count() == 1, $"after {kill} kills: {line}");
                promised = numbers[0];
                // the last process runs until a promised reward has been taken, however slow the machine is
                if (promised == 0 || numbers.Length == 1)
                    continue;
                isTaken = true;
                if (kill == kills)
                    game.KillAfter(0);
            }
        }
        Assert.True(isTaken, "no promised reward was ever taken");
    }
}
