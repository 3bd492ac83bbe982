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
        var (promised, taken) = (0, 0);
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
                taken += numbers.Length - 1;
                if (kill == kills && taken > 0)
                    game.KillAfter(0);
            }
        }
        Assert.True(promised > 0 && taken > 0);
    }
}
