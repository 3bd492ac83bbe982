using System.Diagnostics;

namespace Nubbix.Tests.Rewards;

public class KilledOverGiftsTests
{
    /// <summary>Four players side by side, since a start takes longest.</summary>
    [Theory]
    [InlineData("gifts")]
    [InlineData("tasks")]
    [InlineData("days")]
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
            using var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Nubbix.Saver.dll"), folder.Path, kind])
            {
                RedirectStandardOutput = true,
            })!;
            Assert.Equal("home", await game.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken));
            var isLast = kill == kills;
            if (!isLast)
            {
                await Task.Delay(random.Next(1500), TestContext.Current.CancellationToken);
                game.Kill();
            }
            while (await game.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken) is { } line)
            {
                int[] numbers = [.. line.Split(' ').Skip(1).Select(int.Parse)];
                // it may have died between the promise and its word for it
                Assert.InRange(numbers[0], promised, promised + 1);
                Assert.True(numbers.Distinct().Count() == 1, $"after {kill} kills: {line}");
                promised = numbers[0];
                taken += numbers.Length - 1;
                if (isLast && taken > 0)
                    game.Kill();
            }
        }
        Assert.True(promised > 0 && taken > 0);
    }
}
