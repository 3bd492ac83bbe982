using Nubbix.Tests.Services;

namespace Nubbix.Tests.Rewards;

public class KilledOverGiftsTests
{
    /// <summary>Four players side by side, since a start takes longest.</summary>
    [Theory]
    [InlineData("gifts")]
    [InlineData("tasks")]
    [InlineData("days")]
    [InlineData("levels")]
    public Task Whenever_the_game_is_killed_over_its_gifts_each_is_given_once_in_the_end(string kind)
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
            using var game = new DoomedGame(folder.Path, kind);
            Assert.Equal("home", await game.Listen());
            if (kill < kills)
                game.KillAfter(random.Next(1500));
            while (await game.Listen() is { } line)
            {
                int[] numbers = [.. line.Split(' ').Skip(1).Select(int.Parse)];
                // it may have died between the promise and its word for it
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
