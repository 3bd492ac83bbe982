/*
 * Kills a game process at random moments while it buys, restarts it on the same folder and checks
 * the stock it reports. The game's output drives the test: "buying" and "paid" lines raise two
 * counters, and the next "home" line must show a number of purchases between them. That number
 * then becomes the new base of both counters.
 */
using Nubbix.Tests.Services;

namespace Nubbix.Tests.Store;

public class KilledBuyerTests
{
    /// <summary>Runs four processes in parallel, since start-up takes most of the time.</summary>
    [Fact]
    public Task Purchased_goods_are_delivered_exactly_once_whenever_the_game_is_killed()
    {
        var kills = RandomRun.IsLong ? 50 : 3;
        return Task.WhenAll(Enumerable.Range(1, 4).Select(seed => Buy(new Random(seed), kills)));
    }

    private static async Task Buy(Random random, int kills)
    {
        using var folder = new TemporaryFolder();
        int[] atFirst = [];
        var (begun, paid) = (0, 0);
        // With 3 kills, four processes run: the first three get a random kill once they buy, the
        // fourth ends only after a "taken" line.
        for (var kill = 0; kill <= kills; kill++)
        {
            using var game = new GameProcess(folder.Path, "purchases");
            var isHome = false;
            while (await game.ReadLine() is { } line)
            {
                switch (line.Split(' '))
                {
                    case ["home", .. var goods]:
                        isHome = true;
                        Check([.. goods.Select(int.Parse)], line);
                        break;
                    case ["buying"]:
                        begun++;
                        if (kill < kills)
                            game.KillAfter(random.Next(700));
                        break;
                    case ["paid"]:
                        paid++;
                        break;
                    // the last process runs until a purchase has completed, however slow the machine is
                    case ["taken", ..] when kill == kills:
                        game.KillAfter(0);
                        break;
                }
            }
            Assert.True(isHome, $"no game after {kill} kills");

            void Check(int[] goods, string line)
            {
                if (kill == 0)
                    atFirst = goods;
                // A purchase adds 6, 3 and 2 goods. From 10 4 1 at first to 22 10 5, the three
                // quotients are 2; a purchase delivered in part would make them differ.
                int[] purchases = [(goods[0] - atFirst[0]) / 6, (goods[1] - atFirst[1]) / 3, (goods[2] - atFirst[2]) / 2];
                Assert.True(purchases.Distinct().Count() == 1 && goods[0] == atFirst[0] + purchases[0] * 6, $"after {kill} kills: {line}, at first {string.Join(' ', atFirst)}");
                // the kill may fall between completing a purchase and printing it
                Assert.InRange(purchases[0], paid, begun);
                (begun, paid) = (purchases[0], purchases[0]);
            }
        }
    }
}
