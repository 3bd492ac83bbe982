using System.Diagnostics;

namespace Nubbix.Tests.Services;

public class KilledMoverTests
{
    [Fact]
    public async Task Whenever_the_game_is_killed_while_a_pet_moves_in_one_of_both_is_whole()
    {
        var stop = TestContext.Current.CancellationToken;
        using var folder = new TemporaryFolder();
        var (random, last, kills) = (new Random(3), 0, RandomRun.IsLong ? 100 : 4);
        for (var kill = 0; kill <= kills; kill++)
        {
            using var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Nubbix.Saver.dll"), folder.Path, "moves"]) { RedirectStandardOutput = true })!;
            Task? ending = null;
            while (await game.StandardOutput.ReadLineAsync(stop) is { } line)
            {
                ending ??= End(game, random.Next(1500));
                var numbers = line.Split(' ').Skip(1).Select(int.Parse).ToArray();
                // it may have been killed before it could say who had moved in
                if (numbers[0] != numbers[1] || numbers[0] < last || numbers[0] > last + 1)
                {
                    game.Kill();
                    Assert.Fail($"after {kill} kills and pet {last}: {line}");
                }
                last = numbers[0];
            }
            Assert.True(ending is not null, $"no game after {kill} kills");
            await ending;
        }
        Assert.True(last > 0, "nobody ever moved in");
    }

    private static async Task End(Process game, int after)
    {
        await Task.Delay(after, TestContext.Current.CancellationToken);
        game.Kill();
    }
}
