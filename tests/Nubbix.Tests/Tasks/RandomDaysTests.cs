/*
 * Plays a long run of random game days against the task service and checks that the rewards handed
 * out equal the rewards earned. Two ledgers are kept: one stands in for the gift service and
 * records what the game gives, the other is filled by the test with what it expects. Each round
 * sets needs and soap, lets hours pass, then finishes and claims tasks at random. The totals are
 * compared after the last day, so a mismatch alone does not tell which day caused it.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Permissions;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Tasks;

public class RandomDaysTests
{
    [Fact]
    public void Every_day_brings_tasks_that_can_be_done_and_each_is_paid_once()
    {
        var ledger = new Ledger();
        using var game = new PetGame(change: container => container.Value<IGifts>(ledger));
        // The test's own choices all come from this one generator, so an added or removed draw
        // shifts every choice after it.
        var (random, tasks) = (new Random(RandomRun.Seed), game.Resolve<IGameTasksService>());
        var kinds = new HashSet<Type>();
        var promised = new Ledger();
        game.Host.Do(() => _ = game.Resolve<IPermissionService>().TryGetPermission(PermissionType.Microphone));
        for (var day = 0; day < (RandomRun.IsLong ? 10_000 : 300); day++)
        {
            foreach (var type in new[] { PropertyType.Mood, PropertyType.Satiety, PropertyType.Washing })
                game.Set(type, random.NextSingle());
            Bathe(game.Resolve<IWashingService>(), random);

            var before = tasks.Tasks;
            // unclaimed rewards are given automatically when the day ends
            var forgotten = before.Where(task => task.IsCompleted && !tasks.IsTaskRewardClaimed(task)).Select(_ => Experience(tasks.TaskXP)).ToList();
            // The experience entries of the daily rewards are left out because DailyTaskXP already
            // stands for them.
            if (tasks.DailyTask.IsCompleted && !tasks.IsDailyTaskRewarded)
                forgotten.AddRange([Experience(tasks.DailyTaskXP), .. tasks.DailyTaskRewards.Rewards.Where(reward => reward is not ExperienceLevelReward)]);
            // The skip is 1 to 59 hours, so it may leave the same tasks in place or pass more than
            // one midnight. That is why isNew is worked out afterwards instead of being assumed.
            game.Host.Skip(TimeSpan.FromHours(random.Next(1, 60)));
            game.Host.Step();
            var isNew = before != tasks.Tasks;
            // If the tasks are unchanged, the forgotten rewards are still open and can be claimed
            // below or on a later day, so adding them now would count them twice.
            if (isNew)
                promised.Add(forgotten);
            // Next(4) gives 0 to 3 and the loop includes zero, so there are one to four passes.
            // Later passes pick up tasks that were left out by chance and any that arrived in
            // between.
            for (var rounds = random.Next(4); rounds >= 0; rounds--)
            {
                Assert.InRange(tasks.Tasks.Count, 1, 3);
                Assert.Distinct(tasks.Tasks.Select(task => task.GetType()));
                // Works on a snapshot because a claim can replace the tasks during the pass; the
                // Contains check below then skips those that are gone.
                foreach (var task in tasks.Tasks.ToArray())
                {
                    kinds.Add(task.GetType());
                    Assert.True(!isNew || CanBeDone(game, task), $"day {day}: {task.GetType().Name} {task.ProgressText}");
                    if (!tasks.Tasks.Contains(task) || tasks.IsTaskRewardClaimed(task) || random.Next(5) == 0)
                        continue;
                    game.Host.Do(() => TaskEvents.Finish(game, task));
                    // Claims once or twice while the expected amount is added a single time, so a
                    // second payment would show up in the totals.
                    for (var claim = random.Next(1, 3); claim > 0; claim--)
                        game.Host.Do(() => tasks.TryClaimTaskReward(task));
                    promised.Add(Experience(tasks.TaskXP));
                }
                isNew = false;
            }
            if (!tasks.DailyTask.IsCompleted || tasks.IsDailyTaskRewarded)
                continue;
            game.Host.Do(() => tasks.TryClaimDailyTaskReward());
            game.Host.Do(() => tasks.TryClaimDailyTaskReward());
            promised.Add(tasks.DailyTaskRewards.Rewards);
        }
        // Without this, a run in which nothing was earned would pass as zero equal to zero.
        Assert.NotEqual(0, promised.Total.Experience);
        Assert.Equal(promised.Total, ledger.Total);
        // Seven different task types must have turned up, so the run has to be long enough for the
        // rarer ones.
        Assert.Equal(7, kinds.Count);
    }

    private static LevelReward Experience(int amount) => new ExperienceLevelReward { Experience = amount };

    /// <summary>
    /// Leaves 0 to 3 bars of each listed soap, so some days begin without a soap that a task might
    /// ask for.
    /// </summary>
    private static void Bathe(IWashingService washing, Random random)
    {
        foreach (var soap in new[] { SoapType.Blue, SoapType.Cyan, SoapType.Orange })
        {
            while (washing.GetSoapRecordByType(soap).Count > 0)
                washing.RemoveSoap(soap);
            for (var bar = random.Next(4); bar > 0; bar--)
                washing.AddSoap(soap);
        }
    }

    /// <summary>
    /// Meant for a task that was just handed out: a fill task that is already complete counts as
    /// impossible here, since the player would have nothing to do.
    /// </summary>
    private static bool CanBeDone(PetGame game, GameTask task) => task.TargetCount > 0 && task switch
    {
        UseSoapMultipleTimesTask wash => game.Resolve<IWashingService>().GetSoapRecordByType(wash.SoapType).Count > 0,
        FillPropertyToLevelTask fill => fill.TargetCount <= 100 && !fill.IsCompleted,
        IMiniGameTask play => game.Resolve<IMiniGamesService>().ActiveGames.Contains(play.MiniGameType),
        UnlockNewCustomizationTask => game.Resolve<ICustomizationService>() is var wardrobe && wardrobe.ActualItemsSetConfig.Items.Any(item => !wardrobe.IsItemOwned(item)),
        _ => true,
    };

    /// <summary>Fake gift service that only adds up the rewards. Experience is summed, because one card can carry that of several tasks.</summary>
    private sealed class Ledger : IGifts
    {
        /// <summary>
        /// Other rewards are counted, not told apart: 50 experience and one soap give (50, 1).
        /// </summary>
        public (int Experience, int Others) Total { get; private set; }

        public void Add(params IEnumerable<LevelReward> rewards)
        {
            foreach (var reward in rewards)
                Total = reward is ExperienceLevelReward gain ? (Total.Experience + gain.Experience, Total.Others) : (Total.Experience, Total.Others + 1);
        }

        public Task Give(params IEnumerable<LevelReward> rewards)
        {
            Add(rewards);
            return Task.CompletedTask;
        }

        public Task GiveWhenFree(params IEnumerable<LevelReward> rewards) => Give(rewards);
        public Task Show(StackScreen? insteadOf = null) => Task.CompletedTask;
    }
}
