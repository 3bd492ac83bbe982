/*
 * Plays a whole pet game that has a tab bar, and checks where tabs lead, when they carry badges
 * and when they unlock. A test usually presses a tab with a real click, waits with Expect until
 * the wanted screen is in front, and then looks at the bar, the scenes or the container. Waiting
 * is needed because a tab may have to load another scene first, and because Bar requires the main
 * screen to be the current one. Extra runs let transitions settle before the next input, except in
 * the tests that interrupt a transition on purpose.
 */
using System.Text.Json;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Saving;
using Nubbix.Tests.EggRoom;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Garden;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Tabs;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.UI;

/// <summary>Tests the layout with a tab bar in place of the side panel.</summary>
public class TabsTests
{
    [Fact]
    public void Every_tab_leads_to_its_place_and_closing_that_leads_back_to_the_pet()
    {
        using var game = new PetGame(hasTabs: true);
        foreach (var (tab, screen) in new[]
                 {
                     ("Games", typeof(MiniGamesScreen)), ("EggRoom", typeof(EggRoomScreen)), ("Garden", typeof(GardenScreen)),
                     ("Customization", typeof(CustomizationChestsSliderScreen)), ("Tasks", typeof(TasksScreen)),
                 })
        {
            Press(game, tab);
            Expect(game, screen);
            // Lets the entrance finish, so that Back isn't pressed in the middle of the
            // transition.
            game.Host.Run(1.5f);
            game.Host.Game.Input.Press(Key.Back);
            Expect(game, typeof(VivarokScreen));
            Assert.Equal("Vivarok", Bar(game).ActiveTabId);
            // The pet screen can be in front before its scene and the bar are ready. The next
            // round clicks a tab, so both must be there first.
            Assert.True(game.Host.RunUntil(() => game.Host.Game.Scenes.Find(HomeScene.Name) is not null && Bar(game).Node.IsActiveInTree));
            game.Host.Run(1.5f);
        }
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void The_tabs_lead_on_from_the_garden_and_the_egg_room()
    {
        using var game = new PetGame(hasTabs: true);
        // The order covers moving straight between two scenes, to a tab that lives in the home
        // scene, and back out again, without closing anything in between.
        foreach (var (tab, screen, scene) in new[]
                 {
                     ("Garden", typeof(GardenScreen), GardenScene.Name), ("EggRoom", typeof(EggRoomScreen), EggsRoomScene.Name),
                     ("Tasks", typeof(TasksScreen), HomeScene.Name), ("Garden", typeof(GardenScreen), GardenScene.Name), ("Vivarok", typeof(VivarokScreen), HomeScene.Name),
                 })
        {
            Press(game, tab);
            Expect(game, screen);
            game.Host.Run(1.5f);
            // The tab, the screen and the scene have to agree: a screen in front of the wrong
            // scene would pass the check above but fail here.
            Assert.Equal((tab, true), (Bar(game).ActiveTabId, game.Host.Game.Scenes.Find(scene) is not null));
        }
        Assert.Empty(new Player(game).Errors);
    }

    [Fact]
    public void The_tasks_opened_from_the_egg_rooms_header_lead_back_there_or_to_the_place_of_a_task()
    {
        using var game = new PetGame(hasTabs: true);
        Press(game, "EggRoom");
        Expect(game, typeof(EggRoomScreen));
        OpenTasks();
        // Back returns to the egg room here because the tasks were opened from its header, while
        // tasks opened by their tab lead back to the pet.
        game.Host.Game.Input.Press(Key.Back);
        Expect(game, typeof(EggRoomScreen));
        OpenTasks();
        Play(new PlayMiniGameMultipleTimesTask());
        Expect(game, typeof(MiniGamesScreen));
        game.Host.Run(1);
        // Playing a task has left the egg room for good, so Back from the games goes to the pet
        // and not to the tasks or the eggs.
        game.Host.Game.Input.Press(Key.Back);
        Expect(game, typeof(VivarokScreen));
        game.Host.Run(1.5f);
        Press(game, "EggRoom");
        Expect(game, typeof(EggRoomScreen));
        OpenTasks();
        Play(new UseSoapMultipleTimesTask());
        // A care task leads to a context of the pet rather than to a tab of its own, so the
        // context is checked before the screen.
        Assert.True(game.Host.RunUntil(() => game.Resolve<IGameStatsService>().CurrentContextPropertyType == ContextType.Washing));
        Expect(game, typeof(VivarokScreen));

        // The command is started and not awaited, because it can finish only as the game runs. Its
        // outcome is seen by the waits that follow.
        void Play(GameTask task) => game.Host.Do(() => _ = Command.Create<PlayGameTask>(Screens(game).Current!.Context, task).Execute());

        void OpenTasks()
        {
            // The header's button is clicked at its place on screen, so the egg room must have
            // settled. The second wait does the same for the tasks screen.
            game.Host.Run(1.5f);
            game.Host.Click(game.Resolve<Header>().TasksButton.Button.MiddleOnScreen);
            Expect(game, typeof(TasksScreen));
            game.Host.Run(1.5f);
        }
    }

    [Fact]
    public void The_tabs_cover_no_button_of_the_egg_room()
    {
        using var game = new PetGame(hasTabs: true);
        var opener = new EggOpener(game);
        opener.Press<EggsOpenAllButton>();
        // The boxes run out only if the press reached the button, so a tab bar lying over it would
        // make this time out.
        Assert.True(game.Host.RunUntil(() => opener.Boxes.GetLootBoxesCount() == 0, mostSeconds: 5));
    }

    [Fact]
    public void The_garden_badge_does_not_depend_on_the_bubble()
    {
        // The bubble is switched off by tuning while the garden still wants attention, so a badge
        // tied to the bubble would be missing.
        using var game = new PetGame(hasTabs: true, tuning: ("isGardenBubbleEnabled", "false"));
        game.Host.Run(1.2f);
        Assert.NotEmpty(Tab(game, "Garden").Node.GetInChildren<Badge>());
    }

    [Theory]
    [InlineData(PlantState.GrowthState, false)]
    [InlineData(PlantState.HarvestState, true)]
    public void The_garden_has_a_badge_only_while_a_pot_needs_tending(PlantState state, bool hasBadge)
    {
        using var game = new PetGame(hasTabs: true);
        var (pots, now) = (game.Resolve<ISavingService>().GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item, game.Host.UtcNow);
        // Both cases save the same times, with growth ending an hour from now. The state of pot
        // "0" is the sole difference, so it alone must decide about the badge.
        pots["0"] = JsonSerializer.Serialize(new DefaultPlantMemento(new PlantGrowth(state, now, now.AddHours(1), 0, 0)));
        pots[GardenCareTaker.HarvestTime] = JsonSerializer.Serialize(new GardenNotificationData(now.AddHours(1), true));
        game.Host.Run(1.2f);
        Assert.Equal(hasBadge, Tab(game, "Garden").Node.GetInChildren<Badge>().Any());
    }

    [Fact]
    public void A_badge_appears_only_on_inactive_tabs_with_something_to_do()
    {
        using var game = new PetGame(hasTabs: true);
        var eggs = game.Resolve<ILootBoxService>();
        game.Host.Do(() =>
        {
            // The list pattern matches while there is a first record, so the loop goes on until no
            // box of any type is left.
            while (eggs.LootBoxRecords is [{ Type: var type }, ..])
                eggs.RemoveLootBox(type);
        });
        Assert.False(HasBadge("EggRoom"));
        game.Host.Do(() => eggs.AddLootBox(LootBoxType.AllReward, 1));
        Assert.True(HasBadge("EggRoom"));

        game.Set(PropertyType.Satiety, 0.1f);
        // The pet is hungry, but its own tab is the active one, so there is no badge until the
        // player moves to the tasks.
        Assert.False(HasBadge("Vivarok"));
        Press(game, "Tasks");
        Assert.True(HasBadge("Vivarok"));
        // no games badge while the pet is hungry
        Assert.False(HasBadge("Games"));
        game.Set(PropertyType.Satiety, 0.9f);
        Assert.False(HasBadge("Vivarok"));

        bool HasBadge(string tab)
        {
            // Badges are not updated at once, so time is run before each look. A check for a
            // missing badge would otherwise pass too early.
            game.Host.Run(1.2f);
            return Tab(game, tab).Node.GetInChildren<Badge>().Any();
        }
    }

    [Fact]
    public void The_games_badge_shows_exactly_while_no_unlocked_tab_needs_the_player()
    {
        // Without starting boxes the egg room has no badge, which leaves the garden as the one tab
        // that holds back the games badge.
        using var game = new PetGame(hasTabs: true, tuning: ("initialLootBox", "[]"));
        // the garden, which was never visited, asks for the player
        game.Host.Run(1.2f);
        Assert.Equal((false, true), (HasBadge("Games"), HasBadge("Garden")));
        // A locked tab can't be visited, so its need no longer counts: the garden loses its badge
        // and the games gain theirs.
        Tab(game, "Garden").SetLocked(true, isAnimated: false, 0);
        game.Host.Run(1.2f);
        Assert.Equal((true, false), (HasBadge("Games"), HasBadge("Garden")));
        game.Host.Do(() => game.Resolve<ILootBoxService>().AddLootBox(LootBoxType.AllReward, 1));
        Assert.True(game.Host.RunUntil(() => HasBadge("EggRoom")));
        Assert.False(HasBadge("Games"));

        // Runs no time by itself, so callers must run the game first or poll it with RunUntil.
        bool HasBadge(string tab) => Tab(game, tab).Node.GetInChildren<Badge>().Any();
    }

    [Fact]
    public void The_games_tab_keeps_its_parameters_when_the_home_must_load_first()
    {
        using var game = new PetGame(hasTabs: true);
        Press(game, "EggRoom");
        Expect(game, typeof(EggRoomScreen));
        game.Host.Run(1.5f);
        // The egg room is another scene, so the flag has to survive until the home scene has
        // loaded and the games screen is created with it in its context.
        game.Host.Do(() => ((MainScreen)Screens(game).Current!).Navigate(new GamesTabNavAction(game.Resolve<Scenes>(), game.Host.Game.Container) { ForceGames = true }));
        Expect(game, typeof(MiniGamesScreen));
        Assert.True(Screens(game).Front!.Context.Resolve<bool>(MiniGamesScreen.FORCE_GAMES_ID));
    }

    /// <summary>With "fullVivarokTutorial" off, the remaining care lessons come after the first egg instead of before it.</summary>
    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void Following_the_hand_also_unlocks_the_tabs(string caresFirst)
    {
        using var game = new PetGame(hasTabs: true, tuning: [("skipTutorial", "false"), ("fullVivarokTutorial", caresFirst)]);
        // At the start of the tutorial the pet's tab is the one that is open, so the press on
        // Tasks below must leave the player with the pet.
        Assert.Equal(["Vivarok"], Bar(game).Tabs.Where(tab => !tab.IsLocked).Select(tab => tab.Id));
        Press(game, "Tasks");
        Expect(game, typeof(VivarokScreen));
        var newcomer = new Newcomer(game);
        // Stops where the first egg comes up: after the care lessons when they come first,
        // otherwise already at the squishing lesson.
        newcomer.FollowUntil(caresFirst == "true" ? TutorialStep.EnergyContext : TutorialStep.Squishing);
        newcomer.Follow();
        var opener = new EggOpener(game, isAlreadyLoading: true);
        // The condition also plays: each poll takes a gift if there is one and otherwise opens
        // eggs, until the pet is in front again. Waiting alone would not get there.
        Assert.True(game.Host.RunUntil(() =>
        {
            if (!game.TakeGift())
                opener.Play();
            return Screens(game).Front is VivarokScreen;
        }, mostSeconds: 60), "The first egg doesn't lead back to the pet");
        Assert.DoesNotContain(Bar(game).Tabs, tab => tab.IsLocked);
        // With "false" the care lessons are still to come, so this shows that they can be followed
        // after the tabs have been unlocked.
        newcomer.FollowUntil(TutorialStep.EnergyContext);
    }

    [Fact]
    public void A_tab_unlocks_once_the_player_leaves_the_tab_whose_lesson_is_done()
    {
        using var game = new PetGame(hasTabs: true, tuning: [("skipTutorial", "false"), ("gamesTabTutorial", "true"), ("tutorialEggsBeforeGames", "false")]);
        Complete(TutorialStep.TimeSkip);
        Assert.Equal((false, true), (Tab(game, "Games").IsLocked, Tab(game, "EggRoom").IsLocked));
        Press(game, "Games");
        Expect(game, typeof(MiniGamesScreen));
        Complete(TutorialStep.MiniGameOpening);
        // The games lesson is done, but the player is still on its tab, so the next tab waits.
        // Going back to the pet unlocks the egg room, while the tasks stay locked.
        Assert.True(Tab(game, "EggRoom").IsLocked);
        Press(game, "Vivarok");
        Expect(game, typeof(VivarokScreen));
        game.Host.Run(0.1);
        Assert.Equal((false, true), (Tab(game, "EggRoom").IsLocked, Tab(game, "Tasks").IsLocked));

        void Complete(TutorialStep step)
        {
            game.Host.Do(() => game.Resolve<ITutorialService>().SetStepCompleted(step));
            game.Host.Run(1);
        }
    }

    [Fact]
    public void No_tab_unlocks_while_the_player_is_on_the_tab_of_a_later_lesson()
    {
        using var game = new PetGame(hasTabs: true, tuning: [("skipTutorial", "false"), ("gamesTabTutorial", "true"), ("tutorialEggsBeforeGames", "true")]);
        // Opened through Places instead of a press, because the Games tab is still locked when the
        // eggs come first.
        game.Host.Do(() => game.Resolve<Places>().Open<MiniGamesScreen>());
        Expect(game, typeof(MiniGamesScreen));
        game.Host.Do(() => game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.TimeSkip));
        game.Host.Run(1);
        // The finished step would open the egg room, but the player is on the tab of a later
        // lesson. Returning to the pet unlocks it, and the games remain locked.
        Assert.True(Tab(game, "EggRoom").IsLocked);
        Press(game, "Vivarok");
        Expect(game, typeof(VivarokScreen));
        game.Host.Run(0.1);
        Assert.Equal((false, true), (Tab(game, "EggRoom").IsLocked, Tab(game, "Games").IsLocked));
    }

    [Fact]
    public void Going_home_from_another_tab_activates_the_pet_tab()
    {
        using var game = new PetGame(hasTabs: true);
        Press(game, "Tasks");
        Expect(game, typeof(TasksScreen));
        game.Host.Do(() =>
        {
            // Both happen in one go, so the context request arrives while the tasks are only
            // starting to leave. It must still take effect once the pet is back.
            game.Resolve<Places>().GoBack();
            game.Home.Container.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(ContextType.Satiety));
        });
        Expect(game, typeof(VivarokScreen));
        Assert.Equal("Vivarok", Bar(game).ActiveTabId);
        Assert.True(game.Host.RunUntil(() => game.Home.Container.Resolve<StackNavigator>(NavigatorId.Vivarok).Current is SatietyScreen));
    }

    [Fact]
    public void The_pet_tab_can_be_opened_on_a_care_screen_from_another_scene()
    {
        using var game = new PetGame(hasTabs: true);
        Press(game, "EggRoom");
        Expect(game, typeof(EggRoomScreen));
        game.Host.Run(1.5f);
        game.Host.Do(() => ((MainScreen)Screens(game).Current!).Navigate(
            new VivarokTabNavAction(game.Resolve<Scenes>(), game.Host.Game.Container) { TargetContext = ContextType.Satiety }));
        Expect(game, typeof(VivarokScreen));
        // The care screen sits on a stack inside the home scene, which may still be changing after
        // the pet screen is in front, so it is polled.
        Assert.True(game.Host.RunUntil(() => game.Home.Container.Resolve<StackNavigator>(NavigatorId.Vivarok).Current is SatietyScreen));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    [InlineData(10)]
    public void A_tab_that_is_still_fading_out_does_not_pull_the_player_out_of_the_egg_room(int frames)
    {
        using var game = new PetGame(hasTabs: true);
        // The place is noted while the bar is at rest, so the later click needs no lookup during
        // the transition.
        var eggs = Tab(game, "EggRoom").Rect.MiddleOnScreen;
        Press(game, "Customization");
        game.Host.Run(2, 0.05f);
        game.Host.Game.Input.Press(Key.Back);
        // The cases are 2, 6 and 10 frames, or about 0.03, 0.1 and 0.17 s, so the click lands at
        // different points of the fade.
        game.Host.Run(frames / 60.0);
        game.Host.Click(eggs);
        game.Host.Run(2);
        Assert.IsType<EggRoomScreen>(Screens(game).Front);
        // If the fading tab had acted late, it would have brought the home scene back, so that
        // scene must be absent as well.
        Assert.Null(game.Host.Game.Scenes.Find(HomeScene.Name));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    [InlineData(10)]
    public void A_tab_that_is_still_fading_in_does_not_pull_the_player_out_of_a_game(int frames)
    {
        using var game = new PetGame(hasTabs: true);
        Press(game, "Tasks");
        game.Host.Run(2, 0.05f);
        Press(game, "Vivarok");
        game.Host.Run(frames / 60.0);
        // The game is loaded while the pet tab is still coming in. That tab must not finish by
        // calling its own scene back over the game's.
        game.Host.Do(() => Command.Create<MiniGameLoadCommand>(game.Host.Game.Container).WithParams(new(MiniGameType.MusicAndDance)).Execute());
        game.Host.Run(3);
        Assert.NotNull(game.Host.Game.Scenes.Find("MusicAndDance"));
    }

    private static StackNavigator Screens(PetGame game) => game.Resolve<StackNavigator>(NavigatorId.RootScreens);
    /// <summary>
    /// Fails unless the current root screen is exactly a MainScreen, so tests must wait for a scene
    /// change to end before they ask for the bar.
    /// </summary>
    private static TabBar Bar(PetGame game) => Assert.IsType<MainScreen>(Screens(game).Current).TabBar;
    private static TabBarTab Tab(PetGame game, string id) => Bar(game).Tabs.Single(tab => tab.Id == id);
    private static void Press(PetGame game, string id) => game.Host.Click(Tab(game, id).Rect.MiddleOnScreen);

    /// <summary>
    /// Compares exact types, so a derived screen doesn't count. The message is built after the
    /// wait, and so names the screen that was in front when time ran out.
    /// </summary>
    private static void Expect(PetGame game, Type screen) =>
        Assert.True(game.Host.RunUntil(() => Screens(game).Front?.GetType() == screen), $"{Screens(game).Front} is there instead of {screen.Name}");
}
