using Nubbix.Game.Services.MiniGames;
using Nubbix.UI.Customization;
using Nubbix.UI.DailyReward;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Filming;
using Nubbix.UI.FortuneWheel;
using Nubbix.UI.Garden;
using Nubbix.UI.LevelMap;
using Nubbix.UI.Offers;
using Nubbix.UI.OfflineExperience;
using Nubbix.UI.RateUs;
using Nubbix.UI.Shop;
using Nubbix.UI.Tasks;

namespace Nubbix.Tests.Balance;

/// <summary>Simulates three visits a day, from an empty data folder to the last level, and then one visit a day up to day 60. The short run covers only the first day.</summary>
public abstract class MonthTests(bool hasTabs) : IDisposable
{
    private const int LastLevel = 25, LatestLastLevel = 35;

    private static readonly string[] MetOnTheFirstDay =
    [
        nameof(EggRoomScreen), nameof(GardenScreen), nameof(CustomizationChestsSliderScreen), nameof(TasksScreen), nameof(LevelMapScreen), nameof(DailyRewardScreen),
        nameof(OfflineXPScreen), nameof(ShopScreen), nameof(VideoRecordingScreen), nameof(PermissionRequestModal), Visit.Balloon, nameof(FortuneWheelScreen),
    ];

    private static readonly string[] MetInAMonth =
    [
        .. MetOnTheFirstDay, nameof(LimitedChestOfferScreen), nameof(RateUsModal), Visit.SidePresent, Visit.FullNeedsGift,
        nameof(MiniGameType.StairMaster), nameof(MiniGameType.MusicAndDance), nameof(MiniGameType.BubbleSmile),
        nameof(MiniGameType.Plank), nameof(MiniGameType.StuffNinja), nameof(MiniGameType.Snake),
    ];

    private readonly TemporaryFolder _folder = new();

    /// <summary>Only one of the layouts is played on after the last level, to keep the test short.</summary>
    private int DaysToPlay => hasTabs ? 60 : 0;

    public void Dispose()
    {
        _folder.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void A_player_who_follows_the_hints_sees_every_feature_and_reaches_the_last_level_in_three_to_five_weeks()
    {
        var (random, met, broken) = (new Random(RandomRun.Seed), new HashSet<string>(), new HashSet<string>());
        var (day, level, lastLevelDay) = (0, 0, 0);
        while (day < (!RandomRun.IsLong ? 1 : lastLevelDay == 0 ? LatestLastLevel : DaysToPlay))
        {
            // after the last level one visit a day is enough, and keeps the test short
            foreach (var hour in lastLevelDay == 0 ? new[] { 8, 16, 20 } : [20])
            {
                var time = new DateTimeOffset(2026, 6, 1, hour, random.Next(50), 0, TimeSpan.Zero).AddDays(day);
                using var visit = new Visit(_folder.Path, time, hasTabs, random, met, broken);
                visit.Spend(TimeSpan.FromMinutes(5 + 5 * random.NextDouble()), isLast: hour == 20);
                level = visit.Game.Experience.Level;
                TestContext.Current.TestOutputHelper?.WriteLine($"day {day + 1}, {time:HH:mm}: level {level}, {visit.Foods} foods, {visit.Soaps} soaps");
            }
            day++;
            if (lastLevelDay == 0 && level == LastLevel)
                lastLevelDay = day;
        }

        Assert.True(broken.Count == 0, $"The game promised too much:\n{string.Join('\n', broken)}");
        var missed = (RandomRun.IsLong ? MetInAMonth : MetOnTheFirstDay).Except(met).ToArray();
        Assert.True(missed.Length == 0, $"Never seen in {day} days: {string.Join(", ", missed)}");
        if (RandomRun.IsLong)
            Assert.InRange(lastLevelDay, 21, LatestLastLevel);
        else
            Assert.InRange(level, 3, 6);
    }

    // one class per home layout, so that the two run in parallel
    public sealed class WithSidePanel() : MonthTests(hasTabs: false);

    public sealed class WithTabs() : MonthTests(hasTabs: true);
}
