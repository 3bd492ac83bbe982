using System.Text.RegularExpressions;
using Nubbix.Game.Activities;
using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Mechanics.Melting;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Analytics;
using Nubbix.Services.Permissions;
using Nubbix.Services.Saving;
using Nubbix.Tests.App;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Tasks;

public sealed class GameTasksTests : IDisposable
{
    private static readonly DateTimeOffset Morning = new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero);

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void The_first_tasks_are_dressing_up_and_a_second_game_and_feeding()
    {
        using var game = new PetGame(tuning: ("skipTutorial", "false"));
        var tasks = game.Resolve<IGameTasksService>();
        Assert.Collection(tasks.Tasks,
            task => Assert.IsType<DressUpTutorialItemTask>(task),
            task => Assert.NotEqual(MiniGameType.StairMaster, Assert.IsType<PlayTutorialMiniGameTask>(task).MiniGameType),
            task => Assert.Equal((PropertyType.Satiety, 95), (Assert.IsType<FillPropertyToLevelTask>(task).Property, task.TargetCount)));
        Assert.Equal(3, tasks.DailyTask.TargetCount);
    }

    [Theory]
    [InlineData("stairmaster", 0)]
    [InlineData("a typing error", 1)]
    public void The_second_game_is_never_the_one_that_the_tutorial_shows(string tutorialGame, int errors)
    {
        using var game = new PetGame(tuning: ("miniGameNameForTutorial", $"\"{tutorialGame}\""));
        var task = new PlayTutorialMiniGameTask();
        task.ResolveDeps(game.Host.Game.Container);
        for (var seed = 0; seed < 20; seed++)
        {
            Assert.True(task.TryInitializeProperties(new Random(seed)));
            Assert.NotEqual(MiniGameType.StairMaster, task.MiniGameType);
        }
        Assert.Equal(20 * errors, game.Host.Log.Count(entry => entry.Text.StartsWith("miniGameNameForTutorial", StringComparison.Ordinal)));
    }

    [Fact]
    public void Opening_the_games_from_the_bubble_ends_the_tutorial_tasks()
    {
        using var game = new PetGame(tuning: ("skipTutorial", "false"));
        var generator = game.Resolve<GameTasksGenerator>();
        Assert.Contains(generator.GenerateTasksSet([]), task => task is ITutorialGameTask);
        game.Host.Do(game.Home.Container.Resolve<BubbleContentProvider>().GetContent(GameActivityType.MiniGame)!.HandleContentClick);
        Assert.DoesNotContain(generator.GenerateTasksSet([]), task => task is ITutorialGameTask);
    }

    [Fact]
    public void A_type_that_was_impossible_is_not_tried_again_while_there_are_others()
    {
        using var game = new PetGame(tuning: ("gameTasks", """
            [{"config": "FillPropertyToLevelTaskConfig", "difficulty": "Easy", "minLevel": -1}, {"config": "FillPropertyToLevelTaskConfig", "difficulty": "Medium", "minLevel": 100},
            {"config": "MeltMultipleSubstancesTaskConfig", "difficulty": "Medium"}]
            """));
        var generator = game.Resolve<GameTasksGenerator>();
        Assert.All(Enumerable.Range(0, 20), _ => Assert.IsType<MeltMultipleSubstancesTask>(generator.GenerateTasksSet([])[0]));
    }

    [Fact]
    public void A_type_that_was_impossible_is_not_tried_again_for_the_same_difficulty()
    {
        using var game = new PetGame(tuning: ("gameTasks", """
            [{"config": "MeltMultipleSubstancesTaskConfig", "difficulty": "Easy"}, {"config": "PlayMiniGameMultipleTimesTaskConfig", "difficulty": "Easy"},
            {"config": "FillPropertyToLevelTaskConfig", "difficulty": "Easy", "minLevel": 100}, {"config": "FillPropertyToLevelTaskConfig", "difficulty": "Medium", "minLevel": -1}]
            """));
        var generator = game.Resolve<GameTasksGenerator>();
        Assert.All(Enumerable.Range(0, 20), _ => Assert.IsNotType<FillPropertyToLevelTask>(generator.GenerateTasksSet([])[1]));
    }

    [Fact]
    public void The_target_score_is_specific_to_the_game_or_the_default()
    {
        using var game = new PetGame();
        var (random, scores) = (new Random(1), new Dictionary<MiniGameType, int>());
        var config = new ReachMiniGameTargetScoreTaskConfig(GameTaskDifficulty.Easy, 40, 40, [new(MiniGameType.Plank, 15, 15)]);
        for (var draw = 0; draw < 50; draw++)
        {
            var task = (ReachMiniGameTargetScoreTask)config.GetTaskInstance(random);
            task.ResolveDeps(game.Host.Game.Container);
            Assert.True(task.TryInitializeProperties(random));
            scores[task.MiniGameType] = task.TargetCount;
        }
        Assert.Equal(game.Resolve<IMiniGamesService>().ActiveGames.ToDictionary(type => type, type => type == MiniGameType.Plank ? 15 : 40), scores);
    }

    [Fact]
    public void The_talk_task_requires_the_speech_lesson()
    {
        using var game = new PetGame(tuning: ("skipTutorial", "false"));
        var task = new TalkToBuddyMultipleTimesTask();
        task.ResolveDeps(game.Host.Game.Container);
        game.Host.Do(() => _ = game.Resolve<IPermissionService>().TryGetPermission(PermissionType.Microphone));
        Assert.False(task.TryInitializeProperties(new Random(1)));

        game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.RecordAndSpeech);
        Assert.True(task.TryInitializeProperties(new Random(1)));
    }

    [Fact]
    public void Tasks_count_only_matching_events()
    {
        using var game = new PetGame();
        var signals = game.Resolve<SignalBus>();
        GameTask Watch(GameTask task)
        {
            task.ResolveDeps(game.Host.Game.Container);
            task.Start();
            return task;
        }
        var soap = Watch(new UseSoapMultipleTimesTask { SoapType = SoapType.Orange, TargetCount = 2 });
        var melt = Watch(new MeltMultipleSubstancesTask { TargetCount = 4 });
        var eat = Watch(new EatFoodMultipleTimesTask { FoodType = FoodType.Cake });
        var play = Watch(new PlayMiniGameMultipleTimesTask { MiniGameType = MiniGameType.Snake, MinScoresToAchieve = 5, TargetCount = 2 });
        var score = Watch(new ReachMiniGameTargetScoreTask { MiniGameType = MiniGameType.StairMaster, TargetCount = 35 });
        var fill = Watch(new FillPropertyToLevelTask { Property = PropertyType.Satiety, TargetCount = 80 });
        var updates = 0;
        foreach (var task in new[] { soap, melt, eat, play, score })
            task.OnUpdate.AddListener(_ => updates++);

        signals.Fire(new SoapUsedEvent(SoapType.Blue));
        signals.Fire(new FoodEatenEvent(FoodType.Apple));
        signals.Fire(new MiniGameCompletedEvent(MiniGameType.Snake, 4));
        signals.Fire(new MiniGameCompletedEvent(MiniGameType.Plank, 50));
        // the two score tasks saw two rounds each
        Assert.Equal(6, updates);
        Assert.All(new[] { soap, melt, eat, play, score }, task => Assert.Equal(0, task.Count));

        signals.Fire(new SoapUsedEvent(SoapType.Orange));
        signals.Fire(new FoodEatenEvent(FoodType.Cake));
        for (var i = 0; i < 5; i++)
            signals.Fire(new SubstanceMeltedEvent(FoodType.Worm));
        signals.Fire(new MiniGameCompletedEvent(MiniGameType.StairMaster, 30));
        Assert.Equal(["1/2", "4/4", "1/1", "0/2", "30/35"], new[] { soap, melt, eat, play, score }.Select(task => task.ProgressText));
        signals.Fire(new MiniGameCompletedEvent(MiniGameType.Snake, 6));
        Assert.Equal(("1/2", "0/35"), (play.ProgressText, score.ProgressText));
        signals.Fire(new MiniGameCompletedEvent(MiniGameType.StairMaster, 40));
        signals.Fire(new MiniGameCompletedEvent(MiniGameType.Snake, 6));
        Assert.Equal(("2/2", "35/35"), (play.ProgressText, score.ProgressText));

        game.Set(PropertyType.Satiety, 0.795f);
        game.Set(PropertyType.Satiety, 0.2f);
        Assert.Equal("80/80", fill.ProgressText);
    }

    [Fact]
    public void Tasks_with_their_progress_and_claims_are_restored_after_a_restart()
    {
        List<string> Describe(IGameTasksService tasks) =>
            [.. tasks.Tasks.Select(task => $"{task.GetType().Name} {task.ProgressText} {tasks.IsTaskRewardClaimed(task)}"), tasks.DailyTask.ProgressText, $"{tasks.ResettingTimer.TimeLeft / 3600}"];

        List<string> before;
        float experience;
        using (var game = new PetGame(_folder.Path, Morning))
        {
            var tasks = game.Resolve<IGameTasksService>();
            TaskEvents.Finish(game, tasks.Tasks[0]);
            Claim(game, tasks.Tasks[0]);
            before = Describe(tasks);
            Assert.Equal(("1/3", "18"), (before[^2], before[^1]));
        }
        using (var game = new PetGame(_folder.Path, Morning.AddMinutes(10)))
        {
            var tasks = game.Resolve<IGameTasksService>();
            Assert.Equal(before, Describe(tasks));
            // a restored task still counts events
            TaskEvents.Finish(game, tasks.Tasks[1]);
            Assert.True(tasks.Tasks[1].IsCompleted);
            game.Host.Step();
            experience = game.Experience.CurrentXP;
        }
        using (var game = new PetGame(_folder.Path, Morning.AddHours(20)))
        {
            Assert.Equal(("0/3", "22"), (Describe(game.Resolve<IGameTasksService>())[^2], Describe(game.Resolve<IGameTasksService>())[^1]));
            // the unclaimed reward is given when the day ends
            game.TakeGifts();
            Assert.Equal(experience + game.Resolve<IGameTasksService>().TaskXP, game.Experience.CurrentXP, 0.5f);
        }
    }

    [Fact]
    public void A_game_killed_right_after_the_daily_reset_gives_the_unclaimed_rewards_only_once()
    {
        float experience;
        using (var game = new PetGame(_folder.Path, Morning))
        {
            TaskEvents.Finish(game, game.Resolve<IGameTasksService>().Tasks[0]);
            game.Host.Step();
            experience = game.Experience.CurrentXP;
        }

        using var killed = new TemporaryFolder();
        using (var game = new PetGame(_folder.Path, Morning.AddDays(1)))
        {
            game.Resolve<DataFolder>().Finish();
            File.Copy(Path.Combine(_folder.Path, "preferences.json"), Path.Combine(killed.Path, "preferences.json"));
        }
        using var next = new PetGame(killed.Path, Morning.AddDays(1).AddMinutes(1));
        next.TakeGifts();
        Assert.Equal(experience + next.Resolve<IGameTasksService>().TaskXP, next.Experience.CurrentXP, 0.5f);
    }

    [Fact]
    public void Only_a_new_day_is_announced_as_a_reset()
    {
        Assert.Equal(["new tasks"], Announcements(Morning));
        Assert.Empty(Announcements(Morning.AddHours(1)));
        Assert.Equal(["new tasks", "reset"], Announcements(Morning.AddDays(1)));

        List<string> Announcements(DateTimeOffset start)
        {
            var heard = new List<string>();
            using var game = new PetGame(_folder.Path, start, change: container =>
            {
                container.Resolve<SignalBus>().Subscribe<NewGameTasksAssignedSignal>(() => heard.Add("new tasks"));
                container.Resolve<SignalBus>().Subscribe<GameTasksResetSignal>(() => heard.Add("reset"));
            });
            return heard;
        }
    }

    /// <summary>A day of tasks ends at the next 04:00. A day that would be shorter than an hour lasts 24 hours longer.</summary>
    [Theory]
    [InlineData("02:59", 1.1)]
    [InlineData("03:01", 25)]
    [InlineData("04:00", 24)]
    public void A_day_ends_at_its_hour_while_the_game_is_open(string start, double hours)
    {
        using var game = new PetGame(start: Morning - Morning.TimeOfDay + TimeSpan.Parse(start));
        var tasks = game.Resolve<IGameTasksService>();
        var first = tasks.Tasks;
        game.Host.Skip(TimeSpan.FromHours(hours) - TimeSpan.FromMinutes(10));
        game.Host.Step();
        Assert.Same(first, tasks.Tasks);
        game.Host.Skip(TimeSpan.FromMinutes(10));
        game.Host.Step();
        Assert.NotSame(first, tasks.Tasks);
        Assert.Equal(24, tasks.ResettingTimer.TimeLeft / 3600f, 0.2f);
    }

    [Fact]
    public void A_clock_that_was_a_year_ahead_does_not_delay_new_tasks()
    {
        using (new PetGame(_folder.Path, Morning.AddYears(1)))
        {
        }
        using var game = new PetGame(_folder.Path, Morning);
        Assert.InRange(game.Resolve<IGameTasksService>().ResettingTimer.TimeLeft, 1, 25 * 3600);
    }

    /// <summary>Simulates a task type from a later version.</summary>
    [Fact]
    public void An_unreadable_saved_task_resets_the_tasks()
    {
        const string warning = "GameTasks: loading failed, reset to the initial state";
        using (var game = new PetGame(_folder.Path, Morning))
        {
            TaskEvents.Finish(game, game.Resolve<IGameTasksService>().Tasks[0]);
            Assert.DoesNotContain(game.Host.Log, entry => entry.Text == warning);
        }
        SaveFile.Edit(_folder.Path, profile =>
        {
            foreach (var (key, package) in profile.ToArray())
                profile[key] = Regex.Replace((string)package!, "(Times|Level|Score|Customization)Task", "$1Job");
        });
        using var next = new PetGame(_folder.Path, Morning.AddMinutes(1));
        Assert.Equal(3, next.Resolve<IGameTasksService>().Tasks.Count(task => task.Count < task.TargetCount));
        Assert.Single(next.Host.Log, entry => entry.Text == warning);
    }

    [Fact]
    public void Each_task_pays_once_and_the_last_claim_generates_new_tasks()
    {
        // an amount that no other source of experience gives
        using var game = new PetGame(tuning: ("dailyTaskXP", "37"));
        var tasks = game.Resolve<IGameTasksService>();
        var first = tasks.Tasks;
        var kinds = first.Select(task => task.GetType()).ToArray();
        // a filled need would earn experience too
        game.Home.Container.Resolve<PropertyChangeXPManager>().StopTracking();
        var payments = 0;
        game.Resolve<SignalBus>().Subscribe<XPGainedSignal>(gain => payments += gain.Value == tasks.TaskXP ? 1 : 0);

        foreach (var task in first)
        {
            Assert.False(Claim(game, task));
            TaskEvents.Finish(game, task);
            Assert.True(Claim(game, task));
            Claim(game, task);
        }
        Assert.Equal(first.Count, payments);
        Assert.NotSame(first, tasks.Tasks);
        Assert.Empty(kinds.Intersect(tasks.Tasks.Select(task => task.GetType())));

        Assert.True(tasks.DailyTask.IsCompleted);
        var eggs = game.Resolve<ILootBoxService>();
        var before = eggs.GetLootBoxesCount();
        // a second claim gives nothing more
        for (var time = 0; time < 2; time++)
            Assert.True(Take(game, tasks.TryClaimDailyTaskReward));
        Assert.Equal(2, eggs.GetLootBoxesCount() - before);
    }

    [Fact]
    public void A_day_of_tasks_reports_its_events_in_order()
    {
        var analytics = new RecordedAnalytics();
        using var game = new PetGame(change: container => container.Value<IAnalyticsService>(analytics));
        var tasks = game.Resolve<IGameTasksService>();
        foreach (var task in tasks.Tasks)
        {
            TaskEvents.Finish(game, task);
            Claim(game, task);
        }
        Take(game, tasks.TryClaimDailyTaskReward);
        Assert.Equal(
            ["completed", "claimed", "completed", "claimed", "completed", "completed_more_than_2", "daily_completed", "completed_more_than_2", "claimed", "daily_claimed", "claimed_more_than_3"],
            analytics.ActionsOf("game_task").Where(action => !action.StartsWith("notification", StringComparison.Ordinal)));
        Assert.Equal([3, 4], analytics.Events.Where(one => one.Action == "completed_more_than_2").Select(one => one.Parameters!["completed_tasks_count_2"]));
    }

    [Fact]
    public void At_the_last_level_an_egg_replaces_the_daily_experience()
    {
        using var game = new PetGame();
        game.Resolve<ISavingService>().GetPackage(ExperienceService.LevelKey, 0).Item = 25;
        var (tasks, eggs) = (game.Resolve<IGameTasksService>(), game.Resolve<ILootBoxService>());
        Assert.Equal((0, 0), (tasks.TaskXP, tasks.DailyTaskXP));
        foreach (var task in tasks.Tasks)
        {
            TaskEvents.Finish(game, task);
            game.Host.Do(() => tasks.TryClaimTaskReward(task));
            Assert.False(game.TakeGift());
        }
        var before = eggs.GetLootBoxesCount();
        Take(game, tasks.TryClaimDailyTaskReward);
        Assert.Equal(before + 3, eggs.GetLootBoxesCount());
    }

    private static bool Claim(PetGame game, GameTask task) => Take(game, () => game.Resolve<IGameTasksService>().TryClaimTaskReward(task));

    private static bool Take(PetGame game, Func<Task<bool>> claim)
    {
        var claiming = Task.FromResult(false);
        game.Host.Do(() => claiming = claim());
        game.TakeGifts();
        Assert.True(game.Host.RunUntil(() => claiming.IsCompleted));
        return claiming.Result;
    }
}
