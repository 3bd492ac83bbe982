namespace Nubbix.Tests.Services;

public class KilledMoverTests
{
    [Fact]
    public async Task Whenever_the_game_is_killed_while_a_pet_moves_in_one_of_both_is_whole()
    {
        using var folder = new TemporaryFolder();
        var (random, last, kills) = (new Random(3), 0, RandomRun.IsLong ? 100 : 4);
        for (var kill = 0; kill <= kills; kill++)
        {
            using var game = new DoomedGame(folder.Path, "moves");
            var homes = 0;
            while (await game.Listen() is { } line)
            {
                homes++;
                if (kill < kills)
                    game.KillAfter(random.Next(1500));
                // the last one lives until somebody has moved in, however slow the computer is
                else if (homes == 2)
                    game.KillAfter(0);
                var numbers = line.Split(' ').Skip(1).Select(int.Parse).ToArray();
                // it may have been killed before it could say who had moved in
                Assert.True(numbers[0] == numbers[1] && numbers[0] >= last && numbers[0] <= last + 1, $"after {kill} kills and pet {last}: {line}");
                last = numbers[0];
            }
            Assert.True(homes > 0, $"no game after {kill} kills");
        }
        Assert.True(last > 0, "nobody ever moved in");
    }
}
