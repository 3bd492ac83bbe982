/*
 * Tests the daily reward at two levels. The rule tests build the service alone through Start, with
 * a frozen clock and packages kept in memory, and stand for a later visit by building a new
 * service over the same packages. The screen tests run the game itself, mostly through Visit,
 * whose sessions share one folder on disk, so each session must be closed before the next one
 * opens. Progress therefore passes from visit to visit only through what was saved, and the order
 * of the visits matters.
 */
using Nubbix.Game.Services.DailyReward;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;
using Nubbix.UI.DailyReward;
using Nubbix.UI.OfflineExperience;
using Nubbix.UI.Rewards;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Surprises;

public sealed class DailyRewardTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so the sessions of one case share this
    /// folder and no other case sees it.
    /// </summary>
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>Visits at random times, some with a wrong system date. Time zones don't matter, as the service uses UTC.</summary>
    [Fact]
    public void Random_visits_get_every_gift_in_order_and_at_most_one_a_day()
    {
        var random = new Random(RandomRun.Seed);
        for (var life = 0; life < (RandomRun.IsLong ? 1000 : 50); life++)
        {
            // The packages outlive the services built in the loop, so they carry the progress of
            // one life.
            var (saved, now) = (new Packages(), new DateTimeOffset(2026, 10, 1, 12, 0, 0, TimeSpan.Zero));
            // offered is the value of taken when the current gift was first seen, and began is the
            // true time of that visit. The -1 makes the very first gift count as new.
            var (taken, offered, began, isDateSound) = (0, -1, DateTimeOffset.MinValue, true);
            for (var end = now.AddDays(60); now < end; now += TimeSpan.FromHours(random.NextDouble() * random.Next(1, 60)))
            {
                var isWrong = random.Next(15) == 0;
                // One wrong date since the gift was first seen is enough to make the time between
                // two gifts unreliable, so the flag stays false until the next gift appears.
                isDateSound &= !isWrong;
                var service = Start(saved, sets: 3, isWrong ? now.AddDays(random.Next(-900, 900)) : now);
                if (service.CurrentRewardTaken)
                {
                    // Holds after wrong dates too: a visit dated 900 days ahead must not leave the
                    // player waiting for more than two days.
                    Assert.InRange(service.DailyTimer.TimeLeft, 1, 48 * 3600);
                    continue;
                }
                // Three weeks of seven days make a cycle of 21. After 17 gifts the service must be
                // at week 2, day 3, as 2 * 7 + 3 = 17; after 21 it is back at 0.
                Assert.Equal(taken % 21, service.GetConfigIndex() * 7 + service.GetLastDayIndex());
                if (offered != taken)
                {
                    // Measured in true time, not in the date the service was given. The first gift
                    // passes because began is still the minimum date.
                    Assert.True(!isDateSound || now - began >= TimeSpan.FromDays(1), $"a new day after {now - began}");
                    (offered, began, isDateSound) = (taken, now, !isWrong);
                }
                // sometimes the reward is left untaken
                if (random.Next(4) == 0)
                    continue;
                service.SetCurrentRewardTaken();
                taken++;
            }
            // Guards against a service that stops offering gifts, which the checks above would not
            // notice.
            Assert.True(taken >= 15, $"only {taken} gifts in 60 days");
        }
    }

    /// <summary>
    /// The last two values are the expected day, counted from 0, and whether its gift is still
    /// marked as taken. At 23.99 hours nothing changes, 72 hours advance only one day because
    /// missed days are not skipped, and an untaken gift keeps its day.
    /// </summary>
    [Theory]
    [InlineData(23.99, true, 0, true)]
    [InlineData(24, true, 1, false)]
    [InlineData(72, true, 1, false)]
    [InlineData(24, false, 0, false)]
    public void The_day_advances_after_24_hours_if_its_gift_was_taken(double hours, bool isTaken, int day, bool isStillTaken)
    {
        var (saved, first) = (new Packages(), new DateTimeOffset(2026, 3, 28, 20, 0, 0, TimeSpan.Zero));
        var service = Start(saved, sets: 1, first);
        // The 24 hours run from the first visit, before anything is taken.
        Assert.Equal((0, false, 24 * 3600), (service.GetLastDayIndex(), service.CurrentRewardTaken, service.DailyTimer.TimeLeft));
        if (isTaken)
            service.SetCurrentRewardTaken();
        service = Start(saved, sets: 1, first.AddHours(hours));
        Assert.Equal((day, isStillTaken), (service.GetLastDayIndex(), service.CurrentRewardTaken));
    }

    [Fact]
    public void After_the_last_week_comes_the_first_even_if_a_week_is_added_later()
    {
        var (saved, now) = (new Packages(), new DateTimeOffset(2026, 3, 1, 8, 0, 0, TimeSpan.Zero));
        for (var day = 0; day < 14; day++)
        {
            var service = Start(saved, sets: 2, now.AddDays(day));
            // Day 9, for example, is week 1, day 2.
            Assert.Equal((day / 7, day % 7), (service.GetConfigIndex(), service.GetLastDayIndex()));
            service.SetCurrentRewardTaken();
        }
        // Only the effect on the saved packages matters here: the return to the first week happens
        // while there are two weeks. The next start, at the same moment but with three weeks, must
        // keep that and not jump to the added week.
        Start(saved, sets: 2, now.AddDays(14));
        var later = Start(saved, sets: 3, now.AddDays(14));
        Assert.Equal((0, 0), (later.GetConfigIndex(), later.GetLastDayIndex()));
    }

    [Theory]
    [InlineData("Color Color Color", "pictures/eggs/color-medium", "3 ")]
    [InlineData("Color Color NoseAndEye", "pictures/eggs/bowl", "3 eggs")]
    [InlineData("Color", "pictures/eggs/color", "")]
    public void A_day_of_eggs_shows_their_kind_only_if_they_share_one(string eggs, string picture, string text)
    {
        // Each word becomes one egg in the day's rewards. The day is then repeated seven times,
        // since a shorter week is not offered.
        var day = $$"""{"rewards": [{{string.Join(",", eggs.Split(' ').Select(egg => $$"""{"type": "LootBox", "value": "{{egg}}"}"""))}}]}""";
        using var game = new PetGame(tuning: ("dailyRewardConfig", $$"""[{"rewardsConfig": [{{string.Join(",", Enumerable.Repeat(day, 7))}}]}]"""));
        game.Host.Do(() => game.Resolve<StackNavigator>(NavigatorId.RootScreens).Push<DailyRewardScreen>());
        var card = Screen(game)!.Node.Find("Day 2")!;
        Assert.Equal(picture, card.Find("Picture")!.Get<Image>()!.Picture);
        Assert.StartsWith(text, card.Find("Name")!.Get<Label>()!.Text);
    }

    [Fact]
    public void The_second_visit_begins_with_the_gift_of_the_day_and_takes_it_once()
    {
        // Three sessions eight hours apart: the first shows no daily reward, the second does, and
        // the third comes too early for another.
        var morning = Visit(null, game => Assert.IsType<VivarokScreen>(Screen(game)));
        morning = Visit(morning, game =>
        {
            var cakes = game.Foods.GetFoodRecordByType(FoodType.Cake).Count;
            var screen = Assert.IsType<DailyRewardScreen>(Screen(game));
            // Back must not close the screen, or the gift could be skipped.
            game.Host.Game.Input.Press(Key.Back);
            game.Host.Run(1);
            Assert.Same(screen, Screen(game));
            // The position is read once, before the first click can change the screen. The second
            // click lands on the same spot and must give nothing more: the count below grows by 2,
            // not 4.
            var button = ((RectNode)screen.Node.Find("Take")!).MiddleOnScreen;
            game.Host.Click(button);
            game.Host.Click(button);
            game.Host.Run(2);
            game.TakeGifts();
            Assert.True(game.Host.RunUntil(() => game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is OfflineXPScreen), "the start doesn't go on");
            Assert.Equal(cakes + 2, game.Foods.GetFoodRecordByType(FoodType.Cake).Count);
        });
        Visit(morning, game => Assert.IsType<VivarokScreen>(Screen(game)));
    }

    /// <summary>Another gift's screen opens just as the daily reward is about to be shown, as can happen with a purchase from the last session.</summary>
    [Fact]
    public void A_simultaneous_gift_does_not_block_the_start()
    {
        // Nothing is played here; the session only makes the next one the second visit.
        var morning = Visit(null, _ => { });
        Visit(morning, game =>
        {
            // Read before the other gift opens, because Screen would then return that gift's
            // screen.
            var take = ((RectNode)Assert.IsType<DailyRewardScreen>(Screen(game)).Node.Find("Take")!).MiddleOnScreen;
            game.Host.Do(() => _ = game.Resolve<IGifts>().GiveWhenFree(new SoapLevelReward { SoapType = SoapType.Turtle }));
            game.Host.Click(take);
            game.Host.Run(2);
            game.TakeGifts();
            Assert.True(game.Host.RunUntil(() => Screen(game) is VivarokScreen, mostSeconds: 5), $"the screen is {Screen(game)}");
        });
    }

    [Fact]
    public void A_level_up_from_the_first_gifts_does_not_cover_the_daily_reward()
    {
        // The experience is queued but not taken in this session, so it is presented at the next
        // start, ahead of the daily reward.
        var morning = Visit(null, game => game.Resolve<ILevelsRewardsService>().EnqueueRewardConfigFromCustomRewards(
            new LevelRewards { Rewards = { new ExperienceLevelReward { Experience = 801 } } }));
        Visit(morning, game =>
        {
            // The condition also acts: while a gift is on top it takes it, and it ends once
            // another screen shows or no gift can be taken.
            Assert.True(game.Host.RunUntil(() => Screen(game) is not PresenterScreen || !game.TakeGift()));
            // Without a pending level-up the last check would prove nothing.
            Assert.True(game.Resolve<Header>().ExperienceBar.IsLevelUpPending);
            game.Host.Run(3);
            Assert.IsType<DailyRewardScreen>(Screen(game));
        });
    }

    /// <summary>
    /// The cases are no weeks, a week that is not an object, a week of one day, and seven days
    /// without rewards.
    /// </summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("""["sets"]""")]
    [InlineData("""[{"rewardsConfig": [{"rewards": [{"type": "Food", "value": "Cake"}]}]}]""")]
    [InlineData("""[{"rewardsConfig": [{"rewards": []}, {"rewards": []}, {"rewards": []}, {"rewards": []}, {"rewards": []}, {"rewards": []}, {"rewards": []}]}]""")]
    public void Without_a_whole_week_of_gifts_the_start_goes_on(string sets)
    {
        // Declared outside the block so that the first game is disposed before the second opens
        // the same folder.
        DateTimeOffset left;
        using (var game = new PetGame(_folder.Path))
            left = game.Host.UtcNow;
        using var next = new PetGame(_folder.Path, left.AddHours(8), tuning: [PetGame.TenAnHour, ("dailyRewardConfig", sets)]);
        Assert.True(next.Host.RunUntil(() => next.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is OfflineXPScreen));
    }

    /// <summary>Plays one session and returns the start time of the next, eight hours later.</summary>
    private DateTimeOffset Visit(DateTimeOffset? start, Action<PetGame> play)
    {
        using var game = new PetGame(_folder.Path, start, hasSurprises: true, tuning: PetGame.TenAnHour);
        // Gives the start time to reach its first screen before play looks at it.
        game.Host.Run(2);
        play(game);
        return game.Host.UtcNow.AddHours(8);
    }

    /// <summary>
    /// Sees only the stack of root screens; modals such as the offline experience are in a separate
    /// queue.
    /// </summary>
    private static StackScreen? Screen(PetGame game) => game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current;

    /// <summary>
    /// Acts as a restart of the app at the given time: nothing but saved is carried over, and
    /// Bootstrap runs before the service is read.
    /// </summary>
    private static DailyRewardService Start(Packages saved, int sets, DateTimeOffset now)
    {
        var service = new DailyRewardService(saved, new Weeks(sets), new Ticks(new Log()), new Clock(new Instant(now)));
        service.Bootstrap();
        return service;
    }

    /// <summary>
    /// The time never moves, so the remaining seconds can be compared exactly.
    /// </summary>
    private sealed record Instant(DateTimeOffset UtcNow) : ITimeSource
    {
        public TimeSpan SinceStart => default;
    }

    /// <summary>
    /// Answers every key with the same configuration: count equal weeks of seven days, each giving
    /// one cake.
    /// </summary>
    private sealed class Weeks(int count) : IRemoteConfigService
    {
        public Task InitializationAwaiter => Task.CompletedTask;
        public Task Bootstrap() => Task.CompletedTask;
        public bool HasValue(string key) => true;

        public ParameterVariant GetValue(string key)
        {
            var day = """{"rewards": [{"type": "Food", "value": "Cake"}]}""";
            var week = $$"""{"rewardsConfig": [{{string.Join(",", Enumerable.Repeat(day, 7))}}]}""";
            return new ParameterVariant($"[{string.Join(",", Enumerable.Repeat(week, count))}]");
        }
    }

    private sealed class Packages : ISavingService
    {
        private readonly Dictionary<string, object> _packages = [];

        public Event OnBeforeSave => throw new NotSupportedException();
        public Task Bootstrap() => Task.CompletedTask;
        /// <summary>
        /// The initial value is used only at the first request for a key. Later services get the
        /// same container, changes included; asking for it with another type fails at the cast.
        /// </summary>
        public ISaveContainer<T> GetPackage<T>(string packageKey, T initialValue) => (ISaveContainer<T>)(_packages.TryGetValue(packageKey, out var package) ? package : _packages[packageKey] = new SaveContainer<T>(initialValue));
        public ISaveContainer<T> ResetPackage<T>(string packageKey, T value) => throw new NotSupportedException();
        public void Save() { }
        public void SaveTogether(Action change) => change();
    }
}
