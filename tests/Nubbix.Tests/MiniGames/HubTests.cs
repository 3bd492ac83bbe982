/*
 * Checks the list of mini games: its order, locks, tutorial hand and banner, and the ways into and
 * out of it. The nested Hub runs the whole game headless, with settings passed as JSON, and opens
 * or closes the list with clicks. Its Screen, Items and Banner are looked up on the current screen
 * at each access, so they describe the list only while it is on top. After an action the tests run
 * the host for a while, because screens and modals need time to change.
 */
using System.Numerics;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Garden;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.MiniGames;

public sealed class HubTests
{
    /// <summary>
    /// The first level unlocks nothing and the second unlocks Plank, so a new player finds Plank
    /// locked until level 2.
    /// </summary>
    private const string Locks = """[{"rewards": []}, {"rewards": [{"type": "MiniGame", "value": "Plank"}]}]""";

    /// <summary>The tutorial must offer a playable game even if the configured one is locked or unknown.</summary>
    [Theory]
    [InlineData("StairMaster", "StairMaster")]
    [InlineData("Snake", "Snake")]
    [InlineData("Plank", "StairMaster")]
    [InlineData("Chess", "StairMaster")]
    public void The_tutorial_points_at_a_playable_first_game(string named, string shown)
    {
        // Settings are JSON, so the name needs its own quotes inside the string.
        using var hub = new Hub(("miniGameNameForTutorial", $"\"{named}\""), ("lockOnTutorialMiniGame", "true"), ("levelsRewards", Locks));
        hub.Arcade.Host.Do(() => hub.Tutorial.Reopen());
        hub.Open();
        // Exactly one game may be clickable; with a locked or unknown name that is the fallback.
        Assert.Equal([shown], hub.Items.Where(item => item.ButtonComponent.CanBeClicked).Select(item => item.MiniGameId));
        Assert.Null(hub.Banner);
        var (hand, place) = (hub.Screen.Find("Finger")!, hub.Item(shown).MiddleOnScreen);
        // The finger must be within one unit of the middle of the game's item.
        Assert.InRange(Vector2.Distance(((RectNode)hand).MiddleOnScreen, place), 0, 1);

        // closing the screen without playing doesn't complete the tutorial
        hub.Close();
        Assert.True(hub.Tutorial.IsStepCompleted(TutorialStep.MiniGameScreenClosing));
        // Closing the list completes only the closing step. The opening step is completed once the
        // game has been clicked and its scene exists.
        Assert.False(hub.Tutorial.IsStepCompleted(TutorialStep.MiniGameOpening));
        hub.Open();
        hub.Arcade.Click(hub.Item(shown));
        Assert.True(hub.Arcade.Host.RunUntil(() => hub.Arcade.Game.Host.Game.Scenes.Find(shown) is not null));
        Assert.True(hub.Tutorial.IsStepCompleted(TutorialStep.MiniGameOpening));
        Assert.Empty(hub.Arcade.Player.Errors);
    }

    [Fact]
    public void The_tutorial_points_at_the_game_of_the_task_that_opened_the_list()
    {
        // No game is configured for the tutorial here, so the hand can only find Snake through the
        // task.
        using var hub = new Hub(("levelsRewards", Locks));
        GameTask task = new PlayTutorialMiniGameTask { MiniGameType = MiniGameType.Snake };
        hub.Arcade.Host.Do(() => hub.Tutorial.Reopen());
        hub.Arcade.Host.Do(() => Command.Create<PlayGameTask>(hub.Arcade.Screens.Current!.Context, task).Execute());
        var hand = Assert.IsType<MiniGamesScreen>(hub.Arcade.Screens.Current).Node.GetInChildren<HelpingHand>().Single();
        // The hand isn't there at once, and its place means something only when it is shown.
        Assert.True(hub.Arcade.Host.RunUntil(() => hand.IsShown));
        Assert.InRange(Vector2.Distance(((RectNode)hand.Node.Find("Finger")!).MiddleOnScreen, hub.Item("Snake").MiddleOnScreen), 0, 1);
    }

    [Fact]
    public void Games_are_listed_as_ordered_and_locked_ones_lead_to_the_tasks_until_the_player_has_reached_their_level()
    {
        using var hub = new Hub(("miniGamesOrder", """["Chess", "Snake", "Plank"]"""), ("levelsRewards", Locks));
        hub.Open();
        // Chess is not among the games, so it is dropped from the order and Snake moves up. Only
        // the first two are compared because the games that the order doesn't name are listed too.
        Assert.Equal(["Snake", "Plank"], hub.Items.Select(item => item.MiniGameId).Take(2));
        // This item is kept across the visit to the tasks, so the checks at the end prove that the
        // open list updates it in place.
        var plank = hub.Items[1];
        Assert.True(plank.IsLocked);
        Assert.Contains(plank.Node.GetInChildren<Label>(), label => label.Text == "Level 2");
        hub.Arcade.Click(plank.Node);
        hub.Arcade.Host.Run(1);
        Assert.IsType<TasksScreen>(hub.Arcade.Screens.Current);

        // One point more than the target lifts the player to level 2, which unlocks Plank.
        hub.Arcade.Host.Do(() => hub.Arcade.Game.Experience.AddExperience(hub.Arcade.Game.Experience.TargetXP + 1));
        hub.Arcade.Host.Run(1);
        // The rewards of the new level have to be collected before the tasks screen can be closed.
        hub.Arcade.TakeGifts();
        hub.Close();
        Assert.DoesNotContain(plank.Node.GetInChildren<Label>(), label => label.Text == "Level 2");
        hub.Arcade.Click(plank.Node);
        Assert.True(hub.Arcade.Host.RunUntil(() => hub.Arcade.Game.Host.Game.Scenes.Find("Plank") is not null));
    }

    [Theory]
    [InlineData("5")]
    [InlineData("")]
    public void Without_a_readable_order_the_games_keep_their_own(string order)
    {
        using var game = new PetGame(change: container => container.Value<ISplitwell>(new Experiments(("miniGamesOrder", order))));
        // The expected order is that of the config set. With "5", which is valid JSON but not a
        // list, both the service and the displayed list must fall back to it.
        var own = MiniGameConfigsSet.All.AllConfigs.Select(config => config.Id).ToArray();
        Assert.Equal(own, game.Resolve<IMiniGamesService>().ActiveGames);
        Assert.Equal(own, GamesList.Of(game.Host.Game.Container).Select(entry => entry.Game.Id));
    }

    [Fact]
    public void Placeholders_follow_the_games_and_never_open()
    {
        using var hub = new Hub(("hideFakeMiniGames", "false"), ("miniGamesOrder", """["MoonHop", "Snake"]"""));
        hub.Open();
        // SkipWhile keeps everything from the first placeholder to the end, so a real game behind
        // it would appear as an extra entry and fail the comparison of levels.
        var fakes = GamesList.Of(hub.Arcade.Host.Game.Container).SkipWhile(entry => !entry.Game.IsFake).ToArray();
        Assert.Equal([10, 15, 20, 25, 30, 35, 40, 45, 50], fakes.Select(entry => entry.LockLevel));
        // The nine levels above belong to nine placeholders, which must be the last nine items on
        // the screen, each locked.
        Assert.All(hub.Items.TakeLast(9), item => Assert.True(item.IsLocked));
        // A missing picture would leave a warning or an error with this path in the log.
        Assert.DoesNotContain(hub.Arcade.Host.Log, entry => entry.Level != LogLevel.Message && entry.Text.Contains("pictures/games/", StringComparison.Ordinal));
    }

    /// <summary>The list of games can also be opened from the garden, through a task.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_banner_of_a_hungry_pet_opens_the_food_screen(bool isInGarden)
    {
        using var hub = new Hub();
        hub.Arcade.Game.Set(PropertyType.Satiety, 0.3f);
        var isByPlayer = new List<bool>();
        // Subscribed before the trip to the garden, so changes on the way there would be recorded
        // as well.
        hub.Arcade.Game.Resolve<SignalBus>().Subscribe<ContextChangeEventInfo>(change => isByPlayer.Add(change.IsChangedByButtons));
        if (isInGarden)
        {
            hub.Arcade.Host.Do(() => Command.Launch<GoToGarden>(hub.Arcade.Host.Game.Container));
            Assert.True(hub.Arcade.Host.RunUntil(() => hub.Arcade.Screens.Current is GardenScreen { HasAppeared: true }));
            // The side panel belongs to the home screen, so in the garden the list is pushed
            // directly.
            hub.Arcade.Host.Do(() => hub.Arcade.Screens.Push<MiniGamesScreen>());
            hub.Arcade.Host.Run(1);
        }
        else
        {
            hub.Open();
        }
        hub.Arcade.Click(hub.Banner!.Find("Care")!);
        hub.Arcade.Host.Run(4);
        Assert.IsType<VivarokScreen>(hub.Arcade.Screens.Current);
        Assert.IsType<SatietyScreen>(hub.Arcade.Player.CareScreens.Current);
        // From home there must be exactly one change, marked as made by buttons. From the garden
        // no such event may arrive, although both ways end on the food screen.
        Assert.Equal(isInGarden ? [] : [true], isByPlayer);
    }

    [Fact]
    public void The_banner_shows_the_most_urgent_need_whenever_the_list_comes_back()
    {
        using var hub = new Hub();
        hub.Arcade.Game.Set(PropertyType.Satiety, 0.3f);
        hub.Open();
        // Another screen covers the list while the needs change, so the banner can only be right
        // if it is refreshed when the list returns.
        hub.Arcade.Host.Do(() => hub.Arcade.Screens.Push<TasksScreen>());
        hub.Arcade.Host.Run(1);
        hub.Arcade.Game.Set(PropertyType.Satiety, 1);
        // The pet is now full but tired, so the banner must switch from food to sleep.
        hub.Arcade.Game.Set(PropertyType.Energy, 0.1f);
        hub.Arcade.Host.Do(hub.Arcade.Screens.Pop);
        hub.Arcade.Host.Run(1);
        Assert.Equal(["Tired!", "Sleep"], hub.Banner!.GetInChildren<Label>().Select(label => label.Text));
    }

    [Fact]
    public void The_new_garment_beside_the_banner_goes_when_the_player_has_seen_it()
    {
        using var hub = new Hub();
        var wardrobe = hub.Arcade.Game.Resolve<ICustomizationService>();
        // The item must not be owned yet, or unlocking it would bring nothing new.
        var item = wardrobe.ActualItemsSetConfig.Items.First(item => !wardrobe.IsItemOwned(item.Id));
        hub.Arcade.Host.Do(() =>
        {
            wardrobe.MarkUnwatchedItem(item.Id);
            wardrobe.ForceUnlock(item, isNewItem: true);
        });
        hub.Open();
        hub.Arcade.Click(hub.Screen.Find("New")!);
        hub.Arcade.Host.Run(1);
        hub.Arcade.Answer("Accept");
        hub.Arcade.Host.Run(2);
        Assert.IsType<MiniGamesScreen>(hub.Arcade.Screens.Current);
        Assert.NotNull(hub.Banner);
        // Only the garment disappears; the banner beside it stays.
        Assert.Null(hub.Screen.Find("New"));
    }

    [Fact]
    public void Five_games_earn_an_egg_and_then_the_player_waits_for_the_next()
    {
        using var hub = new Hub(("lootBoxForSeveralGamesConfig", """{"targetCount": 5, "countDownHours": 3}"""));
        // A hungry pet would claim the banner for food, so it is fed first to leave room for the
        // egg task.
        hub.Arcade.Game.Set(PropertyType.Satiety, 1);
        hub.Open();
        for (var i = 0; i < 2; i++)
            hub.PlaySomething();
        // The list stays open while the games are counted, so the text must follow each of them
        // without reopening.
        Assert.Equal("2 / 5", hub.Progress);
        for (var i = 0; i < 3; i++)
            hub.PlaySomething();
        Assert.Equal("5 / 5", hub.Progress);

        var (eggs, before) = (hub.Arcade.Game.Resolve<ILootBoxService>(), hub.Arcade.Game.Resolve<ILootBoxService>().GetLootBoxesCount());
        // a click on the banner's picture acts as a click on the button that the banner currently shows
        hub.Arcade.Click(hub.Banner!);
        hub.Arcade.Host.Run(1);
        hub.Arcade.TakeGifts();
        hub.Arcade.Host.Run(1);
        Assert.Equal(before + 1, eggs.GetLootBoxesCount());
        // The three-hour wait has just begun. The seconds depend on how long the host has run, so
        // only hours and minutes are compared.
        Assert.StartsWith("02:59:", hub.Progress, StringComparison.Ordinal);
        Assert.False(hub.Banner!.Find("Claim")!.IsActive);
        // Once the whole wait has passed, the count starts again from zero.
        hub.Arcade.Host.Skip(TimeSpan.FromHours(3));
        hub.Arcade.Host.Run(1);
        Assert.Equal("0 / 5", hub.Progress);
    }

    [Fact]
    public void A_choice_of_games_always_has_the_promoted_one_and_leads_into_each_or_to_all()
    {
        using var hub = new Hub();
        var promoted = hub.Arcade.Game.Resolve<IMiniGamesService>().GetPriorGameConfig()!.Id.ToString();
        // The pair may differ from one offer to the next, so several are checked: each needs two
        // different games, one of them the promoted one.
        for (var i = 0; i < 8; i++)
        {
            var names = Offer().Select(item => item.MiniGameId).ToArray();
            Assert.Equal((2, true), (names.Distinct().Count(), names.Contains(promoted)));
            // Modals are shown one after another, so this one has to be closed before the next
            // offer can appear.
            hub.Arcade.Host.Game.Input.Press(Key.Back);
            hub.Arcade.Host.Run(1);
        }

        // the modal that offers a choice of games also leads to the full list; opened that way, the list's banner shows a game even if the pet is hungry
        hub.Arcade.Game.Set(PropertyType.Satiety, 0.3f);
        Offer();
        hub.Arcade.Click(hub.Arcade.Modals.Current!.Node.Find("All")!);
        hub.Arcade.Host.Run(1);
        Assert.Null(hub.Arcade.Modals.Current);
        Assert.IsType<MiniGamesScreen>(hub.Arcade.Screens.Current);
        Assert.NotNull(hub.Banner!.Find("Play"));
        // Back to the home screen, so that the last offer starts from there.
        hub.Close();

        var chosen = Offer()[1];
        hub.Arcade.Click(chosen.Node);
        Assert.True(hub.Arcade.Host.RunUntil(() => hub.Arcade.Game.Host.Game.Scenes.Find(chosen.MiniGameId) is not null));
        Assert.Null(hub.Arcade.Modals.Current);

        // Opens the modal and returns its items. No other modal may be open, because the new one
        // would wait behind it and the items would come from the wrong one.
        MiniGameItem[] Offer()
        {
            hub.Arcade.Host.Do(() => hub.Arcade.Modals.Enqueue<PlayMiniGameModal>());
            hub.Arcade.Host.Run(1);
            return [.. hub.Arcade.Modals.Current!.Node.GetInChildren<MiniGameItem>()];
        }
    }

    /// <summary>Test fixture for the list of games, with three games replaced by the ball game.</summary>
    private sealed class Hub(params (string Key, string Json)[] tuning) : IDisposable
    {
        /// <summary>
        /// Arcade itself replaces Snake when it gets no game, so with these two the ball game
        /// stands in for three.
        /// </summary>
        private static readonly MiniGameType[] Others = [MiniGameType.StairMaster, MiniGameType.Plank];

        public Arcade Arcade { get; } = new(change: container =>
        {
            foreach (var game in Others)
                container.AddMiniGame(game, $"{game}", () => new BallScene());
        }, tuning: tuning);

        public ITutorialService Tutorial => Arcade.Game.Resolve<ITutorialService>();
        public Node Screen => Arcade.Screens.Current!.Node;
        public IReadOnlyList<MiniGameItem> Items => [.. Screen.GetInChildren<MiniGameItem>()];
        public Node? Banner => Screen.Find("Banner");
        /// <summary>
        /// Works only while the banner shows the egg task; with any other banner the lookup fails.
        /// </summary>
        public string Progress => Banner!.Find("Egg task")!.GetInChildren<Label>().Single().Text;

        public RectNode Item(string game) => (RectNode)Screen.Find(game)!;

        /// <summary>
        /// Needs the home screen, as the click goes to its side panel.
        /// </summary>
        public void Open()
        {
            Arcade.Click(Arcade.Player.Find("Side panel/MiniGames")!);
            Arcade.Host.Run(1.5);
            Assert.IsType<MiniGamesScreen>(Arcade.Screens.Current);
        }

        public void Close()
        {
            // The header serves other screens too, so this closes whichever one is on top, such as
            // the tasks screen.
            Arcade.Click(Arcade.Game.Resolve<Header>().CloseButton.Node);
            Arcade.Host.Run(1);
        }

        public void PlaySomething()
        {
            // Reports a finished round without playing it, which is enough for whatever counts
            // completed games.
            Arcade.Host.Do(() => Arcade.Game.Resolve<SignalBus>().Fire(new MiniGameCompletedEvent(MiniGameType.Snake, 1)));
            Arcade.Host.Step();
        }

        public void Dispose() => Arcade.Dispose();
    }
}
