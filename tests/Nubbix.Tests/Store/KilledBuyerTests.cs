using System.Diagnostics;

namespace Nubbix.Tests.Store;

public class KilledBuyerTests
{
    /// <summary>Four customers side by side, since a start takes longest.</summary>
    [Fact]
    public Task Whenever_the_game_is_killed_over_a_purchase_its_goods_are_there_exactly_once()
    {
        var kills = RandomRun.IsLong ? 50 : 3;
        return Task.WhenAll(Enumerable.Range(1, 4).Select(seed => Buy(new Random(seed), kills)));
    }

    private static async Task Buy(Random random, int kills)
    {
        using var folder = new TemporaryFolder();
        int[] atFirst = [];
        var (begun, paid) = (0, 0);
        for (var kill = 0; kill <= kills; kill++)
        {
            using var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Nubbix.Saver.dll"), folder.Path, "purchases"])
            {
                RedirectStandardOutput = true,
            })!;
            Task? ending = null;
            while (await game.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken) is { } line)
            {
                if (line == "paid")
                    paid++;
                if (line == "buying")
                {
                    begun++;
                    // the last one ends after a whole purchase
                    ending ??= End(game, kill == kills ? 3000 : random.Next(700));
                }
                if (!line.StartsWith("home", StringComparison.Ordinal))
                    continue;
                try
                {
                    Check(line);
                }
                catch
                {
                    game.Kill();
                    throw;
                }
            }
            Assert.True(ending is not null, $"no game after {kill} kills");
            await ending;

            void Check(string line)
            {
                int[] goods = [.. line.Split(' ').Skip(1).Select(int.Parse)];
                if (kill == 0)
                    atFirst = goods;
                int[] purchases = [(goods[0] - atFirst[0]) / 6, (goods[1] - atFirst[1]) / 3, (goods[2] - atFirst[2]) / 2];
                Assert.True(purchases.Distinct().Count() == 1 && goods[0] == atFirst[0] + purchases[0] * 6, $"after {kill} kills: {line}, at first {string.Join(' ', atFirst)}");
                // it may have died between the purchase and its word for it
                Assert.InRange(purchases[0], paid, begun);
                (begun, paid) = (purchases[0], purchases[0]);
            }
        }
        Assert.True(paid > 0);
    }

    private static async Task End(Process game, int after)
    {
        await Task.Delay(after, TestContext.Current.CancellationToken);
        game.Kill();
    }
}
