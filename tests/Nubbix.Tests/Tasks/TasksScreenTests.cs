/*
 * Drives the tasks screen, its cards, the level bar and the toasts through a simulated game,
 * largely with clicks and elapsed time. A test builds a PetGame, or an Arcade that holds one, lets
 * it run briefly, acts inside Host.Do and then waits with RunUntil for a screen or toast to
 * change. Full screens live on the RootScreens stack, while toasts wait their turn in the
 * RootGameNotifications queue, so the two are checked separately. Tasks are completed through
 * TaskEvents.Finish, which raises the events directly.
 */
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.Analytics;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Rewards;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Tasks;

public class TasksScreenTests
{
    /// <summary>
    /// Pairs a task with the screen its play button should open. The three DressUpTutorialItemTask
    /// rows differ only in the item id, yet lead to three different places.
    /// </summary>
    public static TheoryData<GameTask, Type> Ways => new()
    {
        { new EatFoodMultipleTimesTask(), typeof(SatietyScreen) },
        { new MeltMultipleSubstancesTask(), typeof(SatietyScreen) },
        { new UseSoapMultipleTimesTask(), typeof(WashingScreen) },
        { new FillPropertyToLevelTask { Property = PropertyType.Energy }, typeof(EnergyScreen) },
        { new FillPropertyToLevelTask { Property = PropertyType.Mood }, typeof(MoodScreen) },
        { new FillPropertyToLevelTask { Property = PropertyType.Cleaning }, typeof(MoodScreen) },
        { new TalkToBuddyMultipleTimesTask(), typeof(MoodScreen) },
        { new PlayMiniGameMultipleTimesTask(), typeof(MiniGamesScreen) },
        { new ReachMiniGameTargetScoreTask(), typeof(MiniGamesScreen) },
        { new PlayTutorialMiniGameTask(), typeof(MiniGamesScreen) },
        { new DressUpTutorialItemTask { ItemId = "straw_hat" }, typeof(CustomizationItemPreviewScreen) },
        { new DressUpTutorialItemTask { ItemId = "cat_hat" }, typeof(EggRoomScreen) },
        { new DressUpTutorialItemTask { ItemId = "lost_hat" }, typeof(MoodScreen) },
        { new UnlockNewCustomizationTask(), typeof(EggRoomScreen) },
    };

    [Theory]
    [MemberData(nameof(Ways))]
    public void Play_leads_to_where_the_task_is_done(GameTask task, Type place)
    {
        using var game = new PetGame();
        var (player, screens) = (new Player(game), game.Resolve<StackNavigator>(NavigatorId.RootScreens));
        game.Host.Run(1);
        // Another screen lies beneath the tasks screen, so the navigation has to work from a
        // deeper stack than home alone.
        game.Host.Do(() => screens.Push<MiniGamesScreen>());
        game.Host.Do(() => screens.Push<TasksScreen>());
        game.Host.Run(1);
        game.Host.Do(() => Command.Create<PlayGameTask>(screens.Current!.Context, task).Execute());
        // Care screens sit in a navigator of their own inside VivarokScreen, so when that one is
        // on top the inner screen is compared instead.
        Assert.True(game.Host.RunUntil(() => (screens.Current is VivarokScreen ? player.CareScreens.Current : screens.Current)?.GetType() == place), $"{screens.Current}");
        game.Host.Run(1);
        // Going home afterwards shows that the screen was opened in a way that can also be left.
        player.ComeHome();
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_reward_is_taken_by_a_press_and_the_last_one_brings_new_cards()
    {
        using var game = new PetGame();
        var (player, screens, tasks) = (new Player(game), game.Resolve<StackNavigator>(NavigatorId.RootScreens), game.Resolve<IGameTasksService>());
        game.Host.Run(1);
        foreach (var task in tasks.Tasks)
            game.Host.Do(() => TaskEvents.Finish(game, task));
        game.Host.Run(1);
        var header = game.Resolve<Header>();
        // All three tasks are complete and none is claimed yet, which is what the badge counts.
        Assert.Equal("3", header.Bar.GetInChildren<GameTasksButton>().Single().Node.Find("Badge")!.GetInChildren<Label>().Single().Text);

        game.Host.Click(header.Bar.GetInChildren<GameTasksButton>().Single().Button.MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => screens.Current is TasksScreen));
        game.Host.Run(1);
        var cards = screens.Current!.Node.GetInChildren<GameTaskView>().ToArray();
        // Keeps the first set of tasks, because claiming the last reward makes the service move on
        // to new ones.
        var first = tasks.Tasks;
        foreach (var card in cards)
        {
            game.Host.Click(card.ClaimButton.MiddleOnScreen);
            // double click
            game.Host.Click(card.ClaimButton.MiddleOnScreen);
            // The tasks screen returns only after the gifts have been taken, so each card has to
            // go through the presenter before the next can be pressed.
            Assert.True(game.Host.RunUntil(() => screens.Current is PresenterScreen));
            game.TakeGifts();
            Assert.True(game.Host.RunUntil(() => screens.Current is TasksScreen));
            game.Host.Run(1);
            Assert.False(card.ClaimButton.IsActive);
        }
        // Right after the last claim the cards still show the old tasks; they change to the new
        // ones within the next two seconds.
        Assert.Equal(first, cards.Select(card => card.AssignedTask));
        game.Host.Run(2);
        Assert.Equal(tasks.Tasks, cards.Select(card => card.AssignedTask));
        // Guards the comparison above, which would also hold if the service had kept its old
        // tasks.
        Assert.DoesNotContain(first[0], tasks.Tasks);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_level_up_shows_the_new_level_and_then_the_next_rewards()
    {
        // The second level is reached at 10 experience, so the gain of 15 below passes it with 5
        // to spare.
        using var game = new PetGame(hasLevels: true, tuning: ("levelsExperience", "[0, 10]"));
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        game.Host.Run(1);
        var screen = screens.Push<TasksScreen>();
        game.Host.Run(1);
        // Both helpers search the screen again on each call, so they see the widgets as they are
        // now and not as they were at the start.
        Label LevelNumber() => screen.Node.GetInChildren<LevelProgressBar>().Single().Node.Find("Level")!.GetInChildren<Label>().Single();
        Image NextReward() => screen.Node.GetInChildren<LevelRewardsPreview>().Single().Node.Find("Picture")!.GetInChildren<Image>().Single();
        var (level, reward) = (LevelNumber().Text, NextReward());
        game.Host.Do(() => game.Experience.AddExperience(15));
        game.TakeGifts();
        Assert.True(game.Host.RunUntil(() => LevelNumber().Text != level));
        // The order matters: when the level number changes the old reward picture must still be
        // there, and a new Image object takes its place within a second.
        Assert.Same(reward, NextReward());
        Assert.True(game.Host.RunUntil(() => NextReward() != reward, mostSeconds: 1));
    }

    [Fact]
    public void A_gain_that_barely_fills_the_level_leaves_the_bar_of_the_next_one_empty()
    {
        using var game = new PetGame(hasLevels: true, tuning: ("levelsExperience", "[0, 10]"));
        var screen = game.Resolve<StackNavigator>(NavigatorId.RootScreens).Push<TasksScreen>();
        game.Host.Run(1);
        game.Host.Do(() => game.Experience.AddExperience(10.05f));
        game.TakeGifts();
        game.Host.Run(3);
        // Of the 10.05 gained, 10 pay for the level and 0.05 is left. The label rounds up, so it
        // reads 1 although the bar is practically empty.
        Assert.Equal("1 / 10", screen.Node.GetInChildren<LevelProgressBar>().Single().Node.Find("Bar")!.GetInChildren<Label>().Single().Text);
    }

    /// <summary>A sleeping pet earns a little experience in every frame.</summary>
    [Fact]
    public void Experience_is_shown_soon_while_the_pet_sleeps()
    {
        using var game = new PetGame();
        var (player, screens) = (new Player(game), game.Resolve<StackNavigator>(NavigatorId.RootScreens));
        game.Set(PropertyType.Energy, 0.3f);
        player.GoTo("Energy");
        player.Click("Light");
        game.Host.Run(2);
        player.Click("Side panel/Expand");
        game.Host.Run(1);
        player.Click("Side panel/Tasks");
        game.Host.Run(5);
        // The test means nothing unless the pet really sleeps, since sleep is what changes the
        // experience in every frame.
        Assert.IsType<SleepState>(game.Machine.CurrentState);
        var screen = Assert.IsType<TasksScreen>(screens.Current);
        string Shown() => screen.Node.GetInChildren<LevelProgressBar>().Single().Node.Find("Bar")!.GetInChildren<Label>().Single().Text;
        game.Host.Do(() => game.Experience.AddExperience(30));
        game.Host.Run(2);
        // The expected text is worked out at this moment because the experience has kept growing
        // since the 30 were added.
        Assert.Equal($"{Math.Ceiling(game.Experience.CurrentXP)} / 800", Shown());
    }

    [Fact]
    public void Frequent_task_updates_allocate_little_and_rebuild_no_cards()
    {
        // Needs drain very fast here, which makes the tasks update often. The only tasks offered
        // ask for a level of 95, and needs that start at 0.9 and fall do not reach it, so no task
        // completes and changes the cards.
        using var game = new PetGame(tuning: [("moodFullDrainDuration", "1"), ("satietyFullDrainDuration", "1"), ("washingFullDrainDuration", "1"),
            ("gameTasks", """[{"config": "FillPropertyToLevelTaskConfig", "difficulty": "Easy", "minLevel": 95, "maxLevel": 95}]""")]);
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        game.Host.Run(3);
        // Resets the needs before measuring, so that both measurements start from the same state
        // and cover the same 240 steps.
        double Allocate()
        {
            foreach (var need in new[] { PropertyType.Mood, PropertyType.Satiety, PropertyType.Washing })
                game.Set(need, 0.9f);
            return Allocations.Of(240, () => game.Host.Step()).Average();
        }
        // Measured before the tasks screen opens, to serve as the baseline for the limit below.
        var atHome = Allocate();
        game.Host.Do(() => screens.Push<TasksScreen>());
        game.Host.Run(2);
        var pictures = screens.Current!.Node.GetInChildren<Image>().ToArray();
        var updates = 0;
        game.Resolve<SignalBus>().Subscribe<GameTaskUpdatedSignal>(_ => updates++);
        // The limit grows with the baseline: an average of 1000 at home allows up to 2000 with the
        // screen open.
        Assert.InRange(Allocate(), 0, 1.5 * atHome + 500);
        // Makes sure that the measured steps contained real updates; without them the low
        // allocation would prove nothing.
        Assert.True(updates > 3, "too few task updates");
        // A rebuilt card would bring new Image objects, so finding the same ones shows that the
        // cards were kept.
        Assert.Equal(pictures, screens.Current!.Node.GetInChildren<Image>());
    }

    [Fact]
    public void A_food_tasks_card_shows_the_food_once_the_player_has_it()
    {
        // The player starts without food, so the card first has to fall back to the substance
        // picture.
        using var game = new PetGame(tuning: ("initialFoods", "[]"));
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        game.Host.Run(1);
        game.Host.Do(() => screens.Push<TasksScreen>());
        game.Host.Run(1);
        var card = screens.Current!.Node.GetInChildren<GameTaskView>().First();
        game.Host.Do(() => _ = card.SetTask(new EatFoodMultipleTimesTask { FoodType = FoodType.Cake }));
        var cake = game.Foods.GetFoodConfigByType(FoodType.Cake)!;
        Assert.Equal(cake.SubstanceSprite, Shown());
        game.Foods.AddFood(FoodType.Cake, 1);
        // The signal names a different task from the one on the card, so the card must look at its
        // food again on updates that are not its own.
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new GameTaskUpdatedSignal(game.Resolve<IGameTasksService>().Tasks[1])));
        Assert.Equal(cake.FoodSprite, Shown());

        string? Shown() => card.Node.Find("Preview")!.GetInChildren<Image>().Last().Picture;
    }

    [Fact]
    public void Messages_without_a_task_come_one_by_one_and_lead_to_the_tasks()
    {
        var analytics = new RecordedAnalytics();
        using var game = new PetGame(change: container => container.Value<IAnalyticsService>(analytics));
        var (screens, toasts) = (game.Resolve<StackNavigator>(NavigatorId.RootScreens), game.Resolve<QueueNavigator>(NavigatorId.RootGameNotifications));
        game.Host.Run(1);
        // Both messages are queued at once, so the second can appear only after the first has
        // left.
        for (var i = 0; i < 2; i++)
            toasts.Enqueue<GameNotificationScreen>(GameNotificationScreen.GetContextDecorator("pictures/things/tasks", "Well done!", ""));
        var first = toasts.Current;
        game.Host.Run(5);
        // The first toast must last at least five seconds and then make way for the second within
        // one more.
        Assert.Same(first, toasts.Current);
        Assert.True(game.Host.RunUntil(() => toasts.Current != first, mostSeconds: 1));
        game.Host.Run(1);
        game.Host.Click(((RectNode)toasts.Current!.Node.Find("Panel")!).MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => screens.Current is TasksScreen && toasts.Current is null));
        // Two were shown but only the second was pressed; the first ran out by itself and so
        // reports no press.
        Assert.Equal(["notification_shown", "notification_shown", "notification_pressed"], analytics.ActionsOf("game_task"));
    }

    [Fact]
    public void A_task_completed_in_a_mini_game_shows_its_toast_on_returning_home()
    {
        using var arcade = new MiniGames.Arcade();
        var (tasks, toasts) = (arcade.Game.Resolve<IGameTasksService>(), arcade.Game.Resolve<QueueNavigator>(NavigatorId.RootGameNotifications));
        arcade.Load();
        arcade.Host.Do(() => TaskEvents.Finish(arcade.Game, tasks.Tasks[0]));
        arcade.Host.Run(2);
        // The task is already complete, but its toast is held back as long as the mini game is
        // open.
        Assert.Null(toasts.Current);
        arcade.Player.ComeHome();
        Assert.True(arcade.Host.RunUntil(() => toasts.Current is GameNotificationScreen));
        arcade.Host.Run(1);
        // a double click must open the screen only once
        var panel = (RectNode)toasts.Current!.Node.Find("Panel")!;
        arcade.Host.Click(panel.MiddleOnScreen);
        arcade.Host.Click(panel.MiddleOnScreen);
        Assert.True(arcade.Host.RunUntil(() => arcade.Screens.Current is TasksScreen && toasts.Current is null));
        // Home and one tasks screen make two; a second push from the double click would make
        // three.
        Assert.Equal(2, arcade.Screens.StackSize);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_toast_leaves_when_the_player_starts_a_mini_game_or_a_bath(bool isBath)
    {
        using var arcade = new MiniGames.Arcade();
        var (tasks, toasts) = (arcade.Game.Resolve<IGameTasksService>(), arcade.Game.Resolve<QueueNavigator>(NavigatorId.RootGameNotifications));
        arcade.Host.Run(1);
        arcade.Host.Do(() => TaskEvents.Finish(arcade.Game, tasks.Tasks[0]));
        Assert.True(arcade.Host.RunUntil(() => toasts.Current is GameNotificationScreen));
        // Both branches leave the room where the toast appeared, and either must remove it within
        // a second.
        if (isBath)
            arcade.Player.GoTo("Hygiene");
        else
            arcade.Load();
        Assert.True(arcade.Host.RunUntil(() => toasts.Current is null, mostSeconds: 1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_toast_earned_with_a_new_level_waits_until_its_gifts_are_taken_and_one_already_shown_leaves(bool isOneShown)
    {
        using var game = new PetGame(hasLevels: true, tuning: PetGame.CheapLevels);
        var (screens, toasts) = (game.Resolve<StackNavigator>(NavigatorId.RootScreens), game.Resolve<QueueNavigator>(NavigatorId.RootGameNotifications));
        var tasks = game.Resolve<IGameTasksService>().Tasks;
        game.Host.Run(1);
        if (isOneShown)
        {
            game.Host.Do(() => TaskEvents.Finish(game, tasks[0]));
            Assert.True(game.Host.RunUntil(() => toasts.Current is GameNotificationScreen));
        }
        // The task and the level are earned in the same step, so the toast and the level-up screen
        // compete for the same moment.
        game.Host.Do(() =>
        {
            TaskEvents.Finish(game, tasks[1]);
            // Half a point more than the target makes sure that the level is passed and not just
            // approached.
            game.Experience.AddExperience(game.Experience.TargetXP + 0.5f);
        });
        Assert.True(game.Host.RunUntil(() => screens.Current is LevelUpScreen));
        game.Host.Run(1);
        // The condition doubles as a check: every poll asserts that no toast is visible, then
        // takes one gift, and the wait ends when there is none left to take.
        Assert.True(game.Host.RunUntil(() =>
        {
            Assert.Null(toasts.Current);
            return !game.TakeGift();
        }, frame: 0.1f));
        Assert.True(game.Host.RunUntil(() => toasts.Current is GameNotificationScreen));
        Assert.IsType<VivarokScreen>(screens.Current);
    }

    [Fact]
    public void A_tap_on_a_toast_over_a_gift_only_dismisses_the_toast()
    {
        using var game = new PetGame();
        var (screens, toasts) = (game.Resolve<StackNavigator>(NavigatorId.RootScreens), game.Resolve<QueueNavigator>(NavigatorId.RootGameNotifications));
        game.Host.Run(1);
        game.Host.Do(() => TaskEvents.Finish(game, game.Resolve<IGameTasksService>().Tasks[0]));
        Assert.True(game.Host.RunUntil(() => toasts.Current is GameNotificationScreen));
        // The gift arrives while the toast is still up, which puts the toast above the presenter.
        game.Host.Do(() => game.Resolve<IGifts>().Give(new SoapLevelReward { SoapType = SoapType.Turtle }));
        game.Host.Run(1.5);
        game.Host.Click(((RectNode)toasts.Current!.Node.Find("Panel")!).MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => toasts.Current is null, mostSeconds: 1));
        // Had the tap acted as usual, the tasks screen would be on top; the gift must stay until
        // the player takes it.
        Assert.IsType<PresenterScreen>(screens.Current);
    }
}
