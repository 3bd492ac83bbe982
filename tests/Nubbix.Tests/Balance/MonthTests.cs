using Nubbix.Game.Services.Properties;

namespace Nubbix.Tests.Balance;

public sealed class MonthTests : IDisposable
{
    private const int LastLevel = 25;

    private static readonly PropertyType[] Needs = [PropertyType.Mood, PropertyType.Satiety, PropertyType.Washing, PropertyType.Energy];

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>The short run is the first day.</summary>
    [Fact]
    public void Three_visits_a_day_find_a_pet_that_has_changed_and_lead_to_the_last_level_within_a_month_or_so()
    {
        var random = new Random(RandomRun.Seed);
        var (day, level, last) = (0, 0, new[] { 1f, 1f, 1f, 1f });
        do
        {
            foreach (var hour in new[] { 8, 16, 20 })
            {
                var time = new DateTimeOffset(2026, 6, 1, hour, random.Next(50), 0, TimeSpan.Zero).AddDays(day);
                using var visit = new Visit(_folder.Path, time, random);
                var needs = Needs.Select(visit.Game.Level).ToArray();
                Assert.True(needs.Zip(last, (now, before) => MathF.Abs(now - before)).Max() > 0.2f && needs.Max() > 0.2f && needs.Min() < 0.7f, $"{time:d HH:mm}: {string.Join(" ", needs)}");
                last = needs;
                visit.Spend(TimeSpan.FromMinutes(5 + 5 * random.NextDouble()), isLast: hour == 20);
                level = visit.Game.Experience.Level;
            }
            day++;
            TestContext.Current.TestOutputHelper?.WriteLine($"day {day}: level {level}, needs in the evening {string.Join(" ", last.Select(need => $"{need:P0}"))}");
        }
        while (RandomRun.IsLong && level < LastLevel && day < 40);

        if (RandomRun.IsLong)
            Assert.InRange(day, 21, 38);
        else
            Assert.InRange(level, 3, 6);
    }
}
