/*
 * Drives level-ups through a running game and checks the level-up screen, the map, the gifts and
 * the screen that is current afterwards. A level-up starts either with added experience or, in
 * Visit, with saved levels written directly before the map is pushed. The saved LevelMapFlowState
 * package holds the level at which the pet was last shown, and its difference from the current
 * level decides whether the pet has to move. Gifts are taken by polling TakeGift inside RunUntil
 * or by TakeGifts, and foods are counted before and after. The small helpers at the top and bottom
 * find the map's container, close the map and count foods.
 */
using System.Numerics;
using System.Text.Json;
using Nubbix.Game.LevelMap;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Analytics;
using Nubbix.Services.Saving;
using Nubbix.Tests.MiniGames;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Garden;
using Nubbix.UI.LevelMap;
using Nubbix.UI.Rewards;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.LevelMap;

/// <summary>Tests the level-up flow: the map, the rewards and the return to the previous screen. The test tuning gives one food for each level.</summary>
public sealed class LevelMapTests
{
    /// <summary>
    /// The number of levels that the tuning gives rewards for, and so the highest level that the
    /// tests may visit.
    /// </summary>
    private const int Levels = 25;

    private static readonly FoodType[] Foods = Enum.GetValues<FoodType>();
    /// <summary>
    /// Builds the tuning as a list whose entry at index 0 belongs to level 1. An entry has the form
    /// {"rewards":[{"type":"Food","value":"..."}]}, with the name of the food from FoodOf as its
    /// value.
    /// </summary>
    private static readonly (string, string) OneFoodALevel = ("levelsRewards",
        JsonSerializer.Serialize(Enumerable.Range(1, Levels).Select(level => new { rewards = new[] { new { type = "Food", value = $"{FoodOf(level)}" } } })));

    /// <summary>
    /// The remainder lets the foods repeat when there are more levels than foods. Level 1 gets
    /// Foods[1], and Foods[0] comes first at the level that equals the number of foods. Tuning and
    /// expectations both use this method, so they can't drift apart.
    /// </summary>
    private static FoodType FoodOf(int level) => Foods[level % Foods.Length];

    private static StackNavigator Screens(PetGame game) => game.Resolve<StackNavigator>(NavigatorId.RootScreens);
    /// <summary>
    /// Null while the map's scene is not loaded, which the tests use to tell that the map is really
    /// gone. The container is looked up anew at each call because a reopened map has its own scene.
    /// </summary>
    private static Container? Map(PetGame game) => game.Host.Game.Scenes.Find(LevelMapScene.Name)?.Container;

    [Fact]
    public void The_pet_ends_at_the_current_level_and_all_rewards_since_the_last_visit_are_given()
    {
        using var game = new PetGame(tuning: [OneFoodALevel, ("stayOnLevelMap", "true")]);
        // Rewards queued at the start are applied now, so that they can't be mixed up with the
        // foods that Visit counts.
        game.Resolve<ILevelsRewardsService>().ApplyRewardConfigQueue();
        // pairs of old and new level: first visit, one level up, several levels up, a lower level, no change, and two ways to reach the last level
        foreach (var (from, to) in new[] { (-1, 1), (6, 7), (6, 9), (12, 10), (9, 9), (24, 25), (1, 25) })
            Visit(game, from, to);

        // The fixed seed makes a failing sequence of visits repeatable. Next excludes its upper
        // bound, hence Levels + 1, and a pair may go up, go down or stay the same.
        var random = new Random(3);
        for (var visit = 0; visit < (RandomRun.IsLong ? 1000 : 5); visit++)
            Visit(game, random.Next(1, Levels + 1), random.Next(1, Levels + 1));
    }

    /// <summary>
    /// Puts the game in the state after a change from one level to another, opens the map and
    /// checks the pet's place and the foods given. It can be called repeatedly on one game, because
    /// it overwrites all three saved levels and closes the map at the end.
    /// </summary>
    private static void Visit(PetGame game, int from, int to)
    {
        var saving = game.Resolve<ISavingService>();
        saving.GetPackage("EXPERIENCE/LEVEL", 0).Item = to;
        // A first visit has -1 as its old level, but the last level with applied rewards can't be
        // below 0.
        saving.GetPackage("LEVELS_REWARDS/LAST_FREE_APPLIED_LVL", 0).Item = Math.Max(from, 0);
        saving.GetPackage(LevelMapFlowState.Package, -1).Item = from;
        // Computed before the map opens, since the gifts change the counts. The old level is
        // excluded and the new one included: 6 to 9 gives the foods of 7, 8 and 9, -1 to 1 gives
        // that of level 1, and 12 to 10 gives nothing.
        var expected = Foods.ToDictionary(food => food, food => CountOf(game, food) + Enumerable.Range(1, Levels).Count(level => level > from && level <= to && FoodOf(level) == food));

        game.Host.Do(() => Screens(game).Push<LevelMapScreen>().StaysOpen = true);
        // The wait that follows also takes the gifts: its condition calls TakeGift on each check
        // and goes on to the other conditions only when there was none to take. It ends when the
        // flow has been shown and the new level is saved.
        game.Host.Run(1);
        // the level is recorded as the sequence begins, which may take a moment while the map's pictures load
        Assert.True(game.Host.RunUntil(() => !game.TakeGift() && Map(game)?.Resolve<LevelMapFlowStarter>().IsFlowShown == true && saving.GetPackage(LevelMapFlowState.Package, -1).Item == to, frame: 0.1f),
            $"{from} to {to} never ends");

        // The position must match exactly, so the pet has to have finished its jump, whether it
        // moved up, down or not at all.
        Assert.Equal(Map(game)!.Resolve<Land>().PlaceOf(to), ((PeppyController)Map(game)!.Resolve<IPeppyController>()).Node.WorldPosition);
        Assert.Equal(expected, Foods.ToDictionary(food => food, food => CountOf(game, food)));
        Close(game);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_up_shows_the_map_and_the_gifts_and_returns_to_the_previous_screen(bool isInGarden)
    {
        var analytics = new RecordedAnalytics();
        // After level 2 is reached, 25 experience covers two steps of 10 but not the step of 1000,
        // so the player ends at level 4.
        using var game = new PetGame(change: container => container.Value<IAnalyticsService>(analytics), tuning: [OneFoodALevel, ("levelsExperience", "[0, 10, 10, 10, 1000]")]);
        game.ReachLevel(2);
        if (isInGarden)
            game.Host.Do(() => Command.Launch<GoToGarden>(game.Host.Game.Container));
        game.Host.Run(3);
        // Taken after the wait, when the garden or home is in place, because the same instance
        // must be current again at the end.
        var before = Screens(game).Current;
        // Drops the events of the preparation, so that the comparison below sees the level-up
        // alone.
        analytics.Events.Clear();

        // two levels at once
        game.Host.Do(() => game.Experience.AddExperience(25));
        Assert.True(game.Host.RunUntil(() => Screens(game).Current is LevelUpScreen));
        // Ends at the map or when there is no gift to take. TakeGifts then takes what remains, so
        // the test doesn't depend on which came first.
        Assert.True(game.Host.RunUntil(() => Screens(game).Current is LevelMapScreen || !game.TakeGift(), frame: 0.1f));
        game.TakeGifts();
        game.Host.Run(1);

        // The same object must return, not a new screen of the same type, and it must have
        // finished appearing.
        Assert.Same(before, Screens(game).Current);
        Assert.True(before!.HasAppeared);
        Assert.Equal(4, game.Experience.Level);
        Assert.Empty(game.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
        Assert.Null(Map(game));
        // A lock left behind by the flow would keep the interface from reacting, although the
        // right screen is shown.
        Assert.False(game.Resolve<UILocker>().IsActive);
        // The order of the events is checked too. Single demands exactly one parameter with the
        // value 4 in an event, the level reached, and the comparison then looks at that
        // parameter's key.
        Assert.Equal(
            [("level", "up", "player_lvl"), ("level_up_screen", "show", "level"), ("level_up", "more_than_3", "player_lvl_3"), ("level_up_screen", "get_rewards_press", "level"),
                ("levels_roadmap_screen", "show", "target_lvl")],
            analytics.Events.Where(one => one.Category.StartsWith("level", StringComparison.Ordinal)).Select(one => (one.Category, one.Action, one.Parameters!.Single(parameter => parameter.Value is 4).Key)));
    }

    [Fact]
    public void Without_the_map_each_level_up_leads_straight_to_its_gifts()
    {
        using var game = new PetGame(tuning: [OneFoodALevel, ("levelsExperience", "[0, 10, 10, 1000]"), ("showLevelMap", "false")]);
        game.ReachLevel(2);
        var before = CountOf(game, FoodOf(3));
        // From level 2, 11 experience covers the step of 10 and leads to level 3, whose food was
        // counted just before.
        game.Host.Do(() => game.Experience.AddExperience(11));
        Assert.True(game.Host.RunUntil(() => Screens(game).Current is LevelUpScreen));
        game.Host.Run(0.3);
        // the number starts at the old level and then rises to the new one
        Assert.Equal("2", Screens(game).Current!.Node.Find("Level")!.Get<Label>()!.Text);
        // The condition also holds an assertion, so the map may not be current at any check
        // between the level-up screen and the last gift.
        Assert.True(game.Host.RunUntil(() =>
        {
            Assert.IsNotType<LevelMapScreen>(Screens(game).Current);
            return !game.TakeGift();
        }, frame: 0.1f));
        Assert.Equal(before + 1, CountOf(game, FoodOf(3)));
        Assert.IsType<VivarokScreen>(Screens(game).Current);
    }

    [Fact]
    public void The_map_can_stay_open_after_the_gifts_of_a_level_up()
    {
        // With stayOnLevelMap set, the map doesn't close by itself after the gifts, so the test
        // has to leave it with Escape.
        using var game = new PetGame(tuning: [OneFoodALevel, ("levelsExperience", "[0, 10, 1000]"), ("stayOnLevelMap", "true")]);
        game.Host.Do(() => game.Experience.AddExperience(11));
        game.TakeGifts();
        game.Host.Run(3);
        Assert.IsType<LevelMapScreen>(Screens(game).Current);
        PressEscape(game);
        game.Host.Run(1);
        Assert.IsType<VivarokScreen>(Screens(game).Current);
    }

    /// <summary>
    /// The second value is the scale expected 0.3 seconds after the screen became current: 0 when
    /// it still has to grow, 1 when it follows a gift and is full size from the start.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void The_level_up_screen_grows_in_unless_it_follows_a_gift(bool isFromGift, float firstSize)
    {
        using var game = new PetGame(tuning: [OneFoodALevel, ("levelsExperience", "[0, 10, 1000]")]);
        game.Host.Do(() =>
        {
            if (isFromGift)
                game.Resolve<IGifts>().Give(new ExperienceLevelReward { Experience = 11 });
            else
                game.Experience.AddExperience(11);
        });
        // && binds tighter than ||, so the wait ends at the level-up screen, or at a presenter
        // screen without a gift to take. The type check in the next line rejects the second case.
        Assert.True(game.Host.RunUntil(() => Screens(game).Current is LevelUpScreen || Screens(game).Current is PresenterScreen && !game.TakeGift()));
        var screen = Assert.IsType<LevelUpScreen>(Screens(game).Current);
        game.Host.Run(0.3);
        Assert.Equal(firstSize, screen.Node.Scale.X);
        // 0.8 seconds after its start, the screen must be at full size in both cases and count as
        // appeared.
        game.Host.Run(0.5);
        Assert.Equal((1, true), (screen.Node.Scale.X, screen.HasAppeared));
    }

    [Fact]
    public void The_experience_bar_fades_out_and_in_and_moves_after_its_punch()
    {
        using var game = new PetGame();
        var (bar, place) = (game.Resolve<Header>().ExperienceBar, new Vector2(300, -400));
        Finish(bar.Hide);
        Assert.False(bar.Node.IsActive);
        Finish(bar.Show);
        Assert.Equal((true, 1), (bar.Node.IsActive, bar.Node.Get<CanvasGroup>()!.Alpha));
        Finish(() => bar.MoveExperienceBarTo(place));
        // The scale is back at 1, so the punch has ended by the time the returned task completes.
        Assert.Equal((place, 1), (bar.Rect.AnchoredPosition, bar.Node.Scale.X));

        // Starts an animation inside the game's loop and runs frames until its task is done. A
        // task that fails or is cancelled never counts as successful, so it ends in a failed
        // assertion after three seconds.
        void Finish(Func<Task> start)
        {
            var flow = Task.CompletedTask;
            game.Host.Do(() => flow = start());
            Assert.True(game.Host.RunUntil(() => flow.IsCompletedSuccessfully, mostSeconds: 3));
        }
    }

    [Fact]
    public void Tapping_through_mini_game_rewards_still_moves_the_pet_to_its_new_level_before_the_level_gifts()
    {
        using var arcade = new Arcade(tuning: [OneFoodALevel, ("levelsExperience", "[0, 10, 1000]")]);
        var game = arcade.Game;
        game.Resolve<ILevelsRewardsService>().ApplyRewardConfigQueue();
        // The pet was last shown at level 1, so reaching level 2 during the round leaves it one
        // jump to make.
        game.Resolve<ISavingService>().GetPackage(LevelMapFlowState.Package, -1).Item = 1;
        arcade.Enter();
        game.Host.Do(() =>
        {
            arcade.Resolve<IMiniGameProgressManager>().SetScore(20);
            arcade.Resolve<IMiniGameModalProcessor>().TryRaiseRewardScreen(interOnQuit: false, isContinue: false);
        });
        // Leaves the round for the home. The wait that follows takes gifts only while a presenter
        // screen is current, so it stops at the level-up screen without touching it.
        arcade.Answer("Home");
        // the round's own rewards come first
        Assert.True(game.Host.RunUntil(() => !(arcade.Screens.Current is PresenterScreen && game.TakeGift()) && arcade.Screens.Current is LevelUpScreen), "no new level");
        // Taps the middle of the screen like an impatient player until the level's gifts are
        // presented. The limit of 20 taps turns a flow that hangs into a failure instead of an
        // endless loop.
        for (var taps = 0; arcade.Screens.Current is not PresenterScreen; taps++)
        {
            Assert.True(taps < 20, "no gifts");
            game.Host.Click(Camera.Screen / 2);
            game.Host.Run(0.8);
        }
        // Checked while the gifts are on screen: the taps may hurry the flow, but the pet must
        // already stand at level 2.
        Assert.Equal(Map(game)!.Resolve<Land>().PlaceOf(2), ((PeppyController)Map(game)!.Resolve<IPeppyController>()).Node.WorldPosition);
    }

    [Fact]
    public void The_level_in_the_header_opens_the_map_and_Escape_closes_it_but_not_while_the_pet_jumps()
    {
        using var game = new PetGame();
        // -1 stands for a map that was never visited, so the pet has a jump to make and the flow
        // takes long enough to press Escape during it.
        game.Resolve<ISavingService>().GetPackage(LevelMapFlowState.Package, -1).Item = -1;
        game.Host.Run(1);
        game.Host.Click(game.Resolve<Header>().ExperienceBar.Rect.MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => Screens(game).Current is LevelMapScreen, 1), "not opened");
        // Comparing with false also waits for the map to load: while the scene or the starter is
        // missing, the result is null and the condition isn't met.
        Assert.True(game.Host.RunUntil(() => Map(game)?.TryResolve<LevelMapFlowStarter>()?.IsFlowShown == false));
        game.Host.Run(0.5);
        PressEscape(game);
        // Escape is ignored while the flow is under way. The same key works further down, once the
        // jump is over.
        Assert.IsType<LevelMapScreen>(Screens(game).Current);

        // without gifts, the map stays open after the pet's jump
        game.Host.Run(5);
        Assert.IsType<LevelMapScreen>(Screens(game).Current);
        PressEscape(game);
        game.Host.Run(1);
        Assert.IsType<VivarokScreen>(Screens(game).Current);
        Assert.Null(Map(game));
    }

    [Fact]
    public void Opening_the_map_during_a_level_up_shows_the_level_up_screen_first()
    {
        using var game = new PetGame(tuning: [OneFoodALevel, ("levelsExperience", "[0, 10, 1000]")]);
        game.ReachLevel(1);
        game.Host.Run(1);
        game.Host.Do(() => game.Experience.AddExperience(11));
        // The click comes right after the experience, before any level-up screen was waited for,
        // so both want to open a screen. The first screen to replace the home must be the level-up
        // screen.
        game.Host.Click(game.Resolve<Header>().ExperienceBar.Rect.MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => Screens(game).Current is not VivarokScreen));
        Assert.IsType<LevelUpScreen>(Screens(game).Current);
    }

    [Fact]
    public void A_level_gained_while_the_player_opens_the_map_gives_its_gifts_after_the_level_up_screen()
    {
        using var game = new PetGame(tuning: [OneFoodALevel, ("levelsExperience", "[0, 10, 1000]")]);
        game.ReachLevel(1);
        game.Host.Run(1);
        var before = CountOf(game, FoodOf(2));
        game.Host.Click(game.Resolve<Header>().ExperienceBar.Rect.MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => Screens(game).Current is LevelMapScreen));
        // The map is already current when the level is gained. The level-up has to wait until the
        // player leaves the map, which the five seconds below confirm.
        game.Host.Do(() => game.Experience.AddExperience(11));
        game.Host.Run(5);
        Assert.IsType<LevelMapScreen>(Screens(game).Current);
        PressEscape(game);
        Assert.True(game.Host.RunUntil(() => Screens(game).Current is LevelUpScreen));
        // The level-up screen alone gives nothing. The food is added when its gifts are taken, and
        // only once.
        Assert.Equal(before, CountOf(game, FoodOf(2)));
        game.TakeGifts();
        Assert.Equal(before + 1, CountOf(game, FoodOf(2)));
        Assert.IsType<VivarokScreen>(Screens(game).Current);
    }

    [Fact]
    public void A_tap_or_flick_makes_the_level_sign_hop_a_drag_only_scrolls_and_pictures_load_when_they_come_into_view()
    {
        using var game = new PetGame(tuning: OneFoodALevel);
        game.Resolve<ILevelsRewardsService>().ApplyRewardConfigQueue();
        // The saved level equals the current one, so the pet doesn't jump and the camera isn't
        // moved by the flow while the test measures positions.
        game.Resolve<ISavingService>().GetPackage(LevelMapFlowState.Package, -1).Item = game.Experience.Level;
        game.Host.Do(() => Screens(game).Push<LevelMapScreen>().StaysOpen = true);
        game.Host.Run(2);
        var (land, camera) = (Map(game)!.Resolve<Land>(), Map(game)!.Resolve<Camera>());
        // Levels counts from 0, so index 2 is level 3, the same level whose place is used for the
        // pointer.
        var sign = land.Levels[2].Node.Find("Sign")!;
        var (rest, place) = (sign.Position, camera.ToScreen(land.PlaceOf(3)));
        game.Host.Click(place);
        // 0.15 seconds falls in the middle of the hop. Half a second later the sign must be
        // exactly back at rest.
        game.Host.Run(0.15);
        Assert.True(sign.Position.Y > rest.Y + 0.1f);
        game.Host.Run(0.5);
        Assert.Equal(rest, sign.Position);

        // the level moves with the pointer, so that the pointer is released on it
        var way = new Vector2(0, -100);
        // 100 units over 30 frames is a slow drag, while the same way over 5 frames further down
        // is a flick. The distance is equal, so speed alone decides whether the sign hops.
        game.Host.Drag(place, place + way, frames: 30);
        game.Host.Run(0.15);
        Assert.Equal(rest, sign.Position);
        // The level followed the pointer for at least 80 of the 100 units, so the drag did scroll
        // the map.
        Assert.True(camera.ToScreen(land.PlaceOf(3)).Y < place.Y - 80);
        // Scrolling has to come to rest before the place is measured again, or the flick would
        // start beside the level.
        game.Host.Run(3);
        place = camera.ToScreen(land.PlaceOf(3));
        game.Host.Drag(place, place + way, frames: 5);
        game.Host.Run(0.15);
        Assert.True(sign.Position.Y > rest.Y + 0.1f);

        // Level 3 is in view and has its food picture, while level 25 is far away and has none
        // until the list is scrolled to its other end.
        Assert.Equal((true, false), (HasPicture(3), HasPicture(Levels)));
        Screens(game).Current!.Node.GetInChildren<ScrollList>().Single().Part = Vector2.One;
        game.Host.Run(0.5);
        Assert.True(HasPicture(Levels));

        bool HasPicture(int level) => land.Levels[level - 1].Node.GetInChildren<Sign>().Any(part => part.Picture?.StartsWith("pictures/foods", StringComparison.Ordinal) == true);
    }

    [Fact]
    public void Reopening_the_map_while_it_fades_out_loads_it_without_errors()
    {
        using var game = new PetGame();
        for (var visit = 0; visit < 4; visit++)
        {
            game.Host.Do(() => Screens(game).Push<LevelMapScreen>().StaysOpen = true);
            // The map is closed after 0, 0.15, 0.3 and 0.45 seconds and reopened at once, so
            // loading and unloading overlap at different points.
            game.Host.Run(visit * 0.15);
            game.Host.Do(Screens(game).Pop);
        }
        game.Host.Do(() => Screens(game).Push<LevelMapScreen>().StaysOpen = true);
        game.Host.Run(5);
        Assert.NotNull(Map(game));
        // Errors during loading may be logged without stopping the game, so a loaded map alone
        // would not prove that all went well.
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
        Close(game);
    }

    private static void PressEscape(PetGame game)
    {
        game.Host.Game.Input.Press(Key.Back);
        // The key is handled in a frame, so one step is needed before its effect can be checked.
        game.Host.Step();
    }

    private static void Close(PetGame game)
    {
        game.Host.Do(() => Screens(game).Pop());
        // The scene outlives the pop while the map fades out. Waiting for it to go keeps a later
        // visit from finding the old container.
        Assert.True(game.Host.RunUntil(() => Map(game) is null));
        game.Host.Run(0.5, 0.1f);
    }

    /// <summary>
    /// A food without a record counts as 0, so foods that were never given can be compared too.
    /// </summary>
    private static int CountOf(PetGame game, FoodType food) => game.Foods.GetFoodRecordByType(food)?.Count ?? 0;
}
