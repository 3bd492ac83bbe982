/*
 * Checks random helpers by their statistics and by the state they leave in the caller's array.
 * Fixed seeds make each run draw the same sequence, so the bounds cannot fail by chance.
 */
namespace Nubbix.Tests.Utils;

public class RandomToolsTests
{
    [Fact]
    public void Draws_are_proportional_to_their_weights()
    {
        var random = new Random(1);
        var weights = new Dictionary<string, float> { ["common"] = 0.6f, ["never"] = 0, ["rare"] = 0.2f };
        var draws = Enumerable.Range(0, 4000).Select(_ => random.GetRandomFromArrayWithWeight(weights)).CountBy(key => key).ToDictionary();

        // The weights add up to 0.8, not 1, so the expected share is 0.6 / 0.8, or 3000 of 4000
        // draws, with 150 allowed either way.
        Assert.InRange(draws["common"], 2850, 3150);
        Assert.Equal(4000, draws["common"] + draws["rare"]);
        Assert.Throws<ArgumentException>(() => random.GetRandomFromArrayWithWeight(new Dictionary<string, float> { ["a"] = 0 }));
    }

    [Fact]
    public void Unique_draws_never_repeat_and_move_to_the_front_of_the_array()
    {
        var numbers = Enumerable.Range(0, 20).ToArray();
        var drawn = new Random(1).GenerateUniqueInArray(numbers, 8);

        Assert.Equal(8, drawn.Distinct().Count());
        Assert.Equal(drawn, numbers[..8]);
        // Sorting gives back 0 to 19, so the array was only reordered and no number was lost or
        // doubled.
        Assert.Equal(Enumerable.Range(0, 20), numbers.Order());
        Assert.Throws<ArgumentOutOfRangeException>(() => new Random(1).GenerateUniqueInArray(numbers, 21));
    }

    [Fact]
    public void A_pseudo_random_proc_limits_runs_of_failures()
    {
        var proc = new PseudoRandomProc(new Random(1), 0.25f);
        var longestWait = 0;
        for (var (i, wait) = (0, 0); i < 2000; i++)
        {
            wait = proc.Proc() ? 0 : wait + 1;
            longestWait = Math.Max(longestWait, wait);
        }
        // Independent draws at 25 percent fail six times in a row with a chance of about 0.18, so
        // 2000 of them would almost surely break this limit.
        Assert.InRange(longestWait, 1, 5);
    }
}
