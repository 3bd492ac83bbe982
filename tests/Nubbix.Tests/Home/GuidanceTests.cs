/*
 * Runs simulated games and checks which activity the pet's bubble or the tutorial hand suggests,
 * when a suggestion appears or hides, and where a click on it leads. Each test builds its own
 * PetGame, changes its state, lets game time pass through the host and then reads the activity
 * monitor, the screens or the log. The host does nothing by itself, so a change has to be followed
 * by Run or RunUntil before its effect on a suggestion is read. Follower plays whole days:
 * ClickBubble waits for a wish and clicks it, Fulfil does the activity behind it and brings the
 * player home for the next round.
 */
using System.Numerics;
using System.Text.Json;
using Nubbix.Game.Activities;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.Analytics;
using Nubbix.Services.Saving;
using Nubbix.Tests.Balance;
using Nubbix.Tests.EggRoom;
using Nubbix.Tests.Garden;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Washing;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Filming;
using Nubbix.UI.Garden;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>Tests the suggestions in the pet's speech bubble and where clicking them leads.</summary>
public sealed class GuidanceTests
{
    /// <summary>Starts from a new game. Twenty minutes pass after each suggestion that is followed, except after the garden, whose fastest plant would be ripe again.</summary>
    [Fact]
    public void Following_the_bubble_visits_every_activity_and_keeps_all_needs_above_zero()
    {
        using var game = new PetGame(hasLevels: true, tuning: ("skipTutorial", "false"));
        // The newcomer plays the opening lessons up to this step; the follower then takes over and
        // deals with the later hands between two wishes.
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
        var follower = new Follower(game);
        // The end is set on the game's own clock, so time spent playing counts along with the
        // skipped time. In 24 hours there is room for at most 72 skips of twenty minutes.
        var end = game.Host.UtcNow.AddHours(RandomRun.IsLong ? 96 : 24);
        while (game.Host.UtcNow < end)
        {
            follower.FulfilWish();
            if (follower.Wishes[^1] != GameActivityType.Garden)
                game.Host.Skip(TimeSpan.FromMinutes(20));
        }
        // Order sorts by the enum's numeric values, so the expected list says nothing about when
        // an activity was visited. An activity that was never suggested fails the test, and so
        // does one that is missing from this list.
        Assert.Equal(
            [GameActivityType.Satiety, GameActivityType.Hygiene, GameActivityType.Energy, GameActivityType.MiniGame, GameActivityType.Customization, GameActivityType.LootBox, GameActivityType.Garden],
            follower.Wishes.Distinct().Order());
        // filming is suggested by the tutorial hand, not by the bubble
        Assert.True(game.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.VideoRecordingScreenOpen));
        Assert.Empty(follower.Player.Errors);
    }

    [Fact]
    public void The_bubble_offers_the_tutorial_egg_although_the_stock_is_empty()
    {
        using var game = new PetGame(tuning: ("initialLootBox", "[]"));
        var follower = new Follower(game);
        game.Host.Do(game.Resolve<ITutorialService>().Reopen);
        // Guards the premise: with an egg in stock, the loot box wish could come from the stock
        // and would prove nothing about the lesson.
        Assert.Equal(0, game.Resolve<ILootBoxService>().GetLootBoxesCount());
        Assert.Equal(GameActivityType.LootBox, follower.ClickBubble());
        Assert.True(game.Host.RunUntil(() => follower.Screens.Current is EggRoomScreen));
    }

    /// <summary>Makes every activity available, then removes the reason for each suggestion in turn.</summary>
    [Theory]
    [InlineData("false", GameActivityType.Satiety, GameActivityType.Hygiene, GameActivityType.Customization, GameActivityType.Garden, GameActivityType.LootBox, GameActivityType.Energy, GameActivityType.MiniGame)]
    [InlineData("true", GameActivityType.Energy, GameActivityType.Satiety, GameActivityType.Hygiene, GameActivityType.Customization, GameActivityType.Garden, GameActivityType.LootBox, GameActivityType.MiniGame)]
    public void Suggestions_have_a_fixed_order(string hasPlayWall, params GameActivityType[] order)
    {
        // The two rows differ only in the place of Energy: sixth when the setting is false, first
        // when it is true. The other six activities keep their relative order.
        using var game = new PetGame(tuning: ("isPlayWallEnabled", hasPlayWall));
        var (monitor, wardrobe, eggs) = (game.Resolve<TargetGameActivityMonitor>(), game.Resolve<ICustomizationService>(), game.Resolve<ILootBoxService>());
        game.Host.Do(() => wardrobe.MarkUnwatchedItem(wardrobe.ActualItemsSetConfig.Items[0].Id));
        // The levels run against the expected order, which shows that the emptiest need does not
        // win: Satiety at 0.5 comes before Washing at 0.4, and Energy at 0.1 comes sixth in the
        // first row.
        game.Set(PropertyType.Satiety, 0.5f);
        game.Set(PropertyType.Washing, 0.4f);
        game.Set(PropertyType.Energy, 0.1f);
        foreach (var activity in order)
        {
            // The monitor needs game time to notice what Satisfy changed in the previous round, so
            // the target is read only after this run.
            game.Host.Run(1);
            Assert.Equal(activity, monitor.TargetActivityType);
            game.Host.Do(() => Satisfy(activity));
        }

        // There is no case for MiniGame because it ends both rows, so nothing has to follow once
        // it has been suggested.
        void Satisfy(GameActivityType activity)
        {
            switch (activity)
            {
                case GameActivityType.Satiety or GameActivityType.Energy:
                    game.Set(activity == GameActivityType.Energy ? PropertyType.Energy : PropertyType.Satiety, 1);
                    break;
                case GameActivityType.Hygiene:
                    game.Set(PropertyType.Washing, 1);
                    break;
                case GameActivityType.Customization:
                    // Watches the whole set, not just the item marked above, because a single
                    // unwatched item is enough to keep the customization wish alive.
                    foreach (var item in wardrobe.ActualItemsSetConfig.Items)
                        wardrobe.MarkWatchedItem(item.Id);
                    break;
                case GameActivityType.Garden:
                    // Flowering is chosen because unfertilized sprouts would be a reason to visit
                    // the garden while they still grow.
                    LeaveGrowing(game, PlantState.FloweringState);
                    break;
                case GameActivityType.LootBox:
                    // Removes the type of the first record until the list is empty. The list is
                    // read again each round, so the loop ends only because each removal shortens
                    // it.
                    while (eggs.LootBoxRecords is [{ Type: var type }, ..])
                        eggs.RemoveLootBox(type);
                    break;
            }
        }
    }

    [Fact]
    public void Lessons_come_before_needs_but_a_tired_pet_may_sleep_before_the_lesson_of_the_mini_games()
    {
        // Limits the tutorial to two lessons in a known order, so completing the egg lesson makes
        // the mini game lesson the next one.
        using var game = new PetGame(tuning: ("tutorialStepsOrder", """["EggRoomTutorialTypeEgg", "MiniGameOpening"]"""));
        var (monitor, tutorial) = (game.Resolve<TargetGameActivityMonitor>(), game.Resolve<ITutorialService>());
        game.Host.Do(tutorial.Reopen);
        // Hunger is already urgent here, yet the next two expectations are lessons; this is what
        // proves that lessons outrank needs.
        game.Set(PropertyType.Satiety, 0.05f);
        Expect(GameActivityType.LootBox);
        game.Host.Do(() => tutorial.SetStepCompleted(TutorialStep.EggRoomTutorialTypeEgg));
        Expect(GameActivityType.MiniGame);
        // Low energy makes the mini game lesson step aside, and the ordinary order applies again.
        // The pet is both hungry and tired, and Satiety ranks before Energy, so the wish is
        // Satiety although tiredness opened the way.
        game.Set(PropertyType.Energy, 0.1f);
        Expect(GameActivityType.Satiety);

        void Expect(GameActivityType activity)
        {
            game.Host.Run(1);
            Assert.Equal(activity, monitor.TargetActivityType);
        }
    }

    [Theory]
    [InlineData("Mood")]
    [InlineData("Satiety")]
    public void The_hand_at_the_garden_button_points_inside_it(string care)
    {
        using var game = new PetGame();
        var (player, tutorial) = (new Player(game), game.Resolve<ITutorialService>());
        player.GoTo("Satiety");
        game.Host.Do(() =>
        {
            tutorial.Reopen();
            // With every other step completed, a hand that appears can only belong to the garden
            // lesson. Doing it in the same action as Reopen leaves no moment in which another
            // lesson could show its hand.
            foreach (var step in Enum.GetValues<TutorialStep>().Where(step => step != TutorialStep.GardenOpening))
                tutorial.SetStepCompleted(step);
        });
        player.GoTo("Hygiene");
        player.GoTo(care);
        HelpingHand? hand = null;
        // The condition stores the hand it finds, so the click below uses the very hand that ended
        // the wait.
        Assert.True(game.Host.RunUntil(() => (hand = game.Home.Root.GetInChildren<HelpingHand>().FirstOrDefault(shown => shown.IsShown)) is not null, 10));
        // Clicks where the finger points and not at the button itself. A hand that is shown but
        // points beside the button therefore fails the next assertion.
        game.Host.Click(hand!.Finger.MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => game.Resolve<StackNavigator>(NavigatorId.RootScreens).Front is GardenScreen, 10));
    }

    [Fact]
    public void A_hint_hand_yields_to_a_hungry_pet_and_takes_turns_with_the_other_suggestions()
    {
        using var game = new PetGame();
        var (player, tutorial) = (new Player(game), game.Resolve<ITutorialService>());
        game.Host.Do(() =>
        {
            tutorial.Reopen();
            tutorial.SetStepCompleted(TutorialStep.EggRoomTutorialTypeEgg);
            tutorial.SetStepCompleted(TutorialStep.MiniGameOpening);
            tutorial.SetStepCompleted(TutorialStep.GardenOpening);
            tutorial.SetStepCompleted(TutorialStep.SidePanelExpand);
        });
        player.GoTo("Satiety");
        player.GoTo("Mood");
        Assert.True(game.Host.RunUntil(HasHand, 10));
        game.Set(PropertyType.Satiety, 0.05f);
        // Both conditions must hold at the same moment: it is not enough that the wish appears
        // while the hand is still shown.
        Assert.True(game.Host.RunUntil(() => player.Wish == GameActivityType.Satiety && !HasHand(), 10));
        game.Set(PropertyType.Satiety, 1);
        // Two rounds are needed to show an alternation; a single one would also pass if the hand
        // gave way to the bubble for good.
        for (var turn = 0; turn < 2; turn++)
        {
            Assert.True(game.Host.RunUntil(HasHand, 40));
            Assert.True(game.Host.RunUntil(() => player.Wish != GameActivityType.None, 40));
            Assert.False(HasHand());
        }

        bool HasHand() => game.Home.Root.GetInChildren<HelpingHand>().Any(hand => hand.IsShown);
    }

    [Fact]
    public void With_nothing_to_suggest_the_bubble_hides_and_warns_once()
    {
        // Together with the completed lessons and watched items below, these settings take away
        // the reasons for a suggestion: no eggs in stock, no garden wish, and an energy threshold
        // that keeps mini games from being offered.
        using var game = new PetGame(tuning: [("miniGamesEnergyThreshold", "100"), ("initialLootBox", "[]"), ("isGardenBubbleEnabled", "false")]);
        var player = new Player(game);
        game.Host.Do(() =>
        {
            foreach (var step in Enum.GetValues<TutorialStep>())
                game.Resolve<ITutorialService>().SetStepCompleted(step);
            var wardrobe = game.Resolve<ICustomizationService>();
            foreach (var item in wardrobe.ActualItemsSetConfig.Items)
                wardrobe.MarkWatchedItem(item.Id);
        });
        // Runs well beyond the first check for a suggestion, so a warning repeated on later checks
        // would add a second log entry and fail Assert.Single.
        game.Host.Run(10);
        Assert.Equal(GameActivityType.None, game.Resolve<TargetGameActivityMonitor>().TargetActivityType);
        Assert.False(player.Find("Bubble")!.Find("Body")!.IsActive);
        Assert.Single(game.Host.Log, entry => entry.Text == "No content found for specified enum!");
    }

    [Fact]
    public void The_bubble_returns_after_a_suggestion_that_failed()
    {
        // without any kind of soap there is no picture for the hygiene wish
        using var game = new PetGame(change: container => container.Value(new SoapConfigSet([])));
        // The node is looked up once and kept, since only its IsActive flag is expected to change
        // while the bubble hides and returns.
        var bubble = new Player(game).Find("Bubble")!.Find("Body")!;
        game.Set(PropertyType.Washing, 0.2f);
        game.Host.Run(4);
        Assert.False(bubble.IsActive);
        Assert.Single(game.Host.Log, entry => entry.Text.StartsWith("A background task failed", StringComparison.Ordinal));
        // Withdraws the wish that has no picture and raises one that has. The bubble can return
        // only if the failed task has not stopped it from handling later wishes.
        game.Set(PropertyType.Washing, 1);
        game.Set(PropertyType.Satiety, 0.5f);
        Assert.True(game.Host.RunUntil(() => bubble.IsActive, 4));
    }

    [Fact]
    public void After_care_the_bubble_returns_in_three_seconds_or_when_the_context_changes()
    {
        using var game = new PetGame();
        var player = new Player(game);
        var contexts = game.Home.Container.Resolve<ContextControlSystem>();
        Assert.True(HasWish(10));
        EndCare();
        // A false result means that no wish appeared at any point during these 2.5 seconds, not
        // merely at their end.
        Assert.False(HasWish(2.5));
        // another end of the care restarts the three seconds
        game.Host.Do(contexts.DeactivateContext);
        // By now about 5 seconds have passed since the first end of care. Without a restart the
        // bubble would have returned after 3, so this wait would have found it.
        Assert.False(HasWish(2.5));
        // Brings the wait since the restart to at most 3.5 seconds, just past the three that are
        // expected.
        Assert.True(HasWish(1));
        EndCare();
        Assert.False(HasWish(0.5));
        // The wish must appear within 0.5 + 1 = 1.5 seconds of the end of care. That is too early
        // for the three-second delay, so only the context change can have brought it back.
        game.Host.Do(() => _ = contexts.ActivateNextContext());
        Assert.True(HasWish(1));
        // a late end of the care that the context change has already ended must not hide the bubble again
        game.Host.Do(contexts.DeactivateContext);
        game.Host.Run(0.1);
        Assert.NotEqual(GameActivityType.None, player.Wish);

        bool HasWish(double seconds) => game.Host.RunUntil(() => player.Wish != GameActivityType.None, seconds);

        // Begins and ends the care in one action, so no game time passes between the two and the
        // delay starts from a known moment.
        void EndCare() => game.Host.Do(() =>
        {
            contexts.ActivateContext();
            contexts.DeactivateContext();
        });
    }

    [Fact]
    public void The_bubble_is_reported_once_although_another_screen_covers_it()
    {
        using var game = new PetGame();
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        Assert.True(game.Host.RunUntil(() => new Player(game).Wish != GameActivityType.None, 10));
        // Gives the first appearance time to be reported before a screen covers it; otherwise the
        // only report could come from the return after Pop, and the test would miss a duplicate.
        game.Host.Run(1);
        game.Host.Do(() => screens.Push<TasksScreen>());
        game.Host.Run(1);
        game.Host.Do(() => screens.Pop());
        game.Host.Run(1);
        Assert.Single(game.Resolve<CloudAnalyticsModule>().Lines, line => line.Contains("requirement_bubble_show", StringComparison.Ordinal));
    }

    [Fact]
    public void The_bubble_stops_suggesting_a_garment_that_the_player_has_put_on_meanwhile()
    {
        using var game = new PetGame();
        var (player, wardrobe, screens) = (new Player(game), game.Resolve<ICustomizationService>(), game.Resolve<StackNavigator>(NavigatorId.RootScreens));
        // The bubble shows only a picture, so this maps each preview sprite back to its hat. The
        // two hats must have different sprites, since ToDictionary throws on a duplicate key.
        var hats = wardrobe.ActualItemsSetConfig.GetConfigsByCustomizationType(CustomizationType.Hat).Take(2).ToDictionary(hat => game.Resolve<Content>().Load<Sprite>(hat.PreviewSpriteReference));
        // Fills the needs so that none of them outranks the customization wish. Hygiene is left
        // out, while Washing, which the tests here set to steer the hygiene wish, is filled with
        // the rest.
        foreach (var need in Enum.GetValues<PropertyType>().Where(need => need != PropertyType.Hygiene))
            game.Set(need, 1);
        foreach (var hat in hats.Values)
        {
            game.Host.Do(() => wardrobe.ForceUnlock(hat, isNewItem: false));
            game.Host.Do(() => wardrobe.MarkUnwatchedItem(hat.Id));
        }
        // Waits for the picture as well as the wish, because Suggested is null while the bubble is
        // hidden or shows something other than these two hats.
        Assert.True(game.Host.RunUntil(() => player.Wish == GameActivityType.Customization && Suggested() is not null, 10));

        // Either hat may be suggested first, so the test remembers which one it was and does not
        // assume an order.
        var first = Suggested()!;
        game.Host.Do(() => screens.Push<CustomizationChestsSliderScreen>());
        game.Host.Run(1);
        game.Host.Do(() => Assert.True(wardrobe.TrySelectItem(first)));
        game.Host.Do(screens.Pop);
        game.Host.Run(3);
        Assert.Equal(GameActivityType.Customization, player.Wish);
        // The wish alone cannot reveal a stale suggestion: it stays Customization because the
        // second hat is still unwatched. Only the picture shows whether the bubble moved on from
        // the hat now worn.
        Assert.Equal(hats.Values.Single(hat => hat != first), Suggested());

        BaseCustomizationItemConfig? Suggested() =>
            player.Find("Bubble/Body") is { IsActive: true } bubble && ((RectNode)bubble.Find("Picture")!).Get<Image>()!.Sprite is { } picture ? hats.GetValueOrDefault(picture) : null;
    }

    [Fact]
    public void The_bubble_hides_while_a_need_is_being_highlighted()
    {
        using var game = new PetGame();
        var follower = new Follower(game);
        Assert.True(game.Host.RunUntil(() => follower.Player.Wish != GameActivityType.None, 10));
        // Fires the signal directly, without emptying the need, so the satiety level cannot
        // influence the bubble. The next line reads the wish without running more time, so hiding
        // has to be immediate.
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new PropertyLevelRequireSignal(game.Properties.PropertiesSet.Get(PropertyType.Satiety)!)));
        Assert.Equal(GameActivityType.None, follower.Player.Wish);
        Assert.True(game.Host.RunUntil(() => follower.Player.Wish != GameActivityType.None, 10));
    }

    /// <summary>The pet's thoughts and its speech bubble appear in the same place beside its head, so only one can be shown.</summary>
    [Fact]
    public void The_bubble_replaces_a_thought_of_the_pet()
    {
        using var game = new PetGame();
        // the bubble stays hidden on the feeding screen
        new Player(game).GoTo("Satiety");
        game.Set(PropertyType.Satiety, 0);
        Assert.True(game.Host.RunUntil(() => game.Home.Root.Find("thought") is not null, 60), "No thought appears");
        // With the real bubble hidden on this screen, the test itself claims the attention at the
        // bubble's priority. The thought has to give way to that call alone.
        game.Host.Do(() => game.Home.Container.Resolve<Attention>().Call(this, PromptPriority.Wish));
        game.Host.Run(0.6);
        Assert.Null(game.Home.Root.Find("thought"));
    }

    [Fact]
    public void An_unreadable_plant_record_triggers_the_garden_wish()
    {
        using var game = new PetGame();
        var follower = new Follower(game);
        // The text is not valid JSON, so the record under key 0 cannot be read as a plant. It is
        // written straight into the saved dictionary, past the code that normally serializes
        // plants.
        game.Host.Do(() => game.Resolve<ISavingService>().GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item["0"] = "{weeds");
        Assert.True(game.Host.RunUntil(() => follower.Player.Wish == GameActivityType.Garden, 10));
    }

    [Theory]
    [InlineData(PlantState.SproutState, true)]
    [InlineData(PlantState.FloweringState, false)]
    public void Plants_left_unfertilized_are_suggested_while_they_grow(PlantState left, bool isSuggested)
    {
        using var game = new PetGame();
        LeaveGrowing(game, left);
        // Four of the five hours pass, so the plants still have one to grow and none is ripe. The
        // two rows then differ only in the state the player last saw.
        game.Host.Skip(TimeSpan.FromHours(4));
        game.Host.Run(1);
        // Asks the garden's checker alone, so a wish that ranks higher cannot hide the answer as
        // it would in TargetActivityType.
        Assert.Equal(isSuggested, game.Resolve<TargetGameActivityMonitor>().IsAvailable(typeof(GardenAvailabilityChecker)));
    }

    [Fact]
    public void The_garden_wish_waits_for_enough_garden_energy()
    {
        using var game = new PetGame(tuning: [("gardenBubbleNotificationMinEnergy", "5"), ("gardenUserEnergyRestorationSpeed", "10")]);
        var monitor = game.Resolve<TargetGameActivityMonitor>();
        // Starts below the minimum of 5. One hour at two points brings 3 to 5, so reaching the
        // minimum is enough and it need not be exceeded.
        game.Resolve<ISavingService>().GetPackage("USER_ENERGY", 20).Item = 3;
        game.Host.Run(1);
        Assert.False(monitor.IsAvailable(typeof(GardenAvailabilityChecker)));
        // energy regenerates at two points per hour
        game.Host.Skip(TimeSpan.FromHours(1));
        game.Host.Run(1);
        Assert.True(monitor.IsAvailable(typeof(GardenAvailabilityChecker)));
    }

    /// <summary>Fills all pots with plants that need five more hours, as the player last saw them in the given state.</summary>
    private static void LeaveGrowing(PetGame game, PlantState state)
    {
        // The with expression replaces the state that belongs to the plant's age by the one the
        // player is supposed to have seen last; the growing time stays at five hours.
        var plant = PlantGrowth.Plant(kind: 0, TimeSpan.FromHours(5), game.Host.UtcNow) with { State = state };
        var pots = game.Resolve<ISavingService>().GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item;
        // Overwrites the records under keys 0 to 3. A pot beyond that range would keep its earlier
        // record and could still be a reason to visit the garden.
        for (var pot = 0; pot < 4; pot++)
            pots[$"{pot}"] = JsonSerializer.Serialize(new DefaultPlantMemento(plant));
    }
}

/// <summary>A simulated player that follows the pet's bubble and the tutorial hand, using only the mouse and Escape.</summary>
internal sealed class Follower
{
    private readonly PetGame _game;
    /// <summary>
    /// Flipped at the start of each choice in Sleep. It begins as false, so the first sleep waits
    /// for full energy, the second clicks Skip, the third waits again.
    /// </summary>
    private bool _isPatient;

    public Follower(PetGame game)
    {
        _game = game;
        Player = new Player(game);
        Player.ComeHome();
    }

    public Player Player { get; }
    /// <summary>
    /// Filled by Fulfil, not by ClickBubble, so a test that only clicks the bubble leaves it empty.
    /// The last entry is the latest wish.
    /// </summary>
    public List<GameActivityType> Wishes { get; } = [];
    public StackNavigator Screens => _game.Resolve<StackNavigator>(NavigatorId.RootScreens);

    /// <summary>
    /// Waits for a wish, clicks the bubble and returns what it showed, which is never None. The
    /// caller is left on the way to the activity and has to finish it, as FulfilWish does through
    /// Fulfil.
    /// </summary>
    public GameActivityType ClickBubble()
    {
        do
        {
            // The condition acts as well as checks: each poll first deals with a gift, then with a
            // hand, and looks at the wish only when neither needed anything. The order matters,
            // because both can stand between the player and the bubble.
            Assert.True(_game.Host.RunUntil(() => !_game.TakeGift() && !FollowHand() && Player.Wish != GameActivityType.None), "No wish appears");
            _game.Host.Run(1);
        }
        // a tutorial hand may have replaced the bubble meanwhile
        while (Player.Wish == GameActivityType.None);
        // Read before the click, since the click leads away from the bubble and the wish could no
        // longer be told afterwards.
        var wish = Player.Wish;
        Player.Click("Bubble/Body");
        return wish;
    }

    public void FulfilWish() => Fulfil(ClickBubble());

    /// <summary>Does the activity that a click on the bubble has opened.</summary>
    public void Fulfil(GameActivityType wish)
    {
        // Recorded before the first check, so that a failure message already names the wish being
        // followed.
        Wishes.Add(wish);
        // Checked here for needs that ran out while time was skipped or the bubble was awaited,
        // and again after the activity for those that ran out during it.
        AssertNoNeedIsEmpty();
        _game.Host.Run(1);
        switch (wish)
        {
            case GameActivityType.Satiety:
                Eat();
                break;
            case GameActivityType.Hygiene:
                Wash();
                break;
            case GameActivityType.Energy:
                Sleep();
                break;
            case GameActivityType.Customization:
                // Arriving at the preview is all that is tested; no garment is put on before going
                // home.
                Assert.IsType<CustomizationItemPreviewScreen>(Screens.Current);
                break;
            case GameActivityType.MiniGame:
                Play();
                break;
            case GameActivityType.LootBox:
                Open(new EggOpener(_game, isAlreadyLoading: true));
                break;
            case GameActivityType.Garden:
                Tend(new Gardener(_game, isAlreadyLoading: true));
                break;
        }
        AssertNoNeedIsEmpty();
        Player.ComeHome();
    }

    /// <summary>Follows a visible hand, and closes what it opened (side panel, tasks, recorder). Returns false if there is nothing to do.</summary>
    private bool FollowHand()
    {
        // Reports true although nothing was done, so that ClickBubble keeps polling. The branches
        // further down use the home scene, which does not exist while another scene is loaded.
        if (_game.Host.Game.Scenes.Find(HomeScene.Name) is null && Screens.Current is not VideoRecordingScreen)
            return true;
        // What an earlier hand opened is closed before a new hand is followed. One call does one
        // of these things, and the next poll takes care of the rest.
        if (Screens.Current is TasksScreen or VideoRecordingScreen)
            Player.ComeHome();
        else if (_game.Home.Container.Resolve<SideButtonsPanel>().IsExpanded)
            Fold();
        else if (_game.Home.Root.GetInChildren<HelpingHand>().Any(hand => hand.IsShown))
            new Newcomer(_game).Follow();
        else
            return false;
        return true;
    }

    private void Fold()
    {
        // the button moves while the panel unfolds
        _game.Host.Run(1);
        Player.Click("Side panel/Expand");
    }

    private void AssertNoNeedIsEmpty() => Assert.All([PropertyType.Satiety, PropertyType.Hygiene, PropertyType.Energy], need =>
        Assert.True(_game.Level(need) > 0, $"{need} is 0 at {_game.Host.SinceStart} after {string.Join(", ", Wishes)}"));

    private void Eat()
    {
        Assert.IsType<SatietyScreen>(Player.CareScreens.Current);
        // Stops at 0.85 rather than at a full level. Each meal has to raise the level by more than
        // 0.05 within the time limit, so a pet that refuses food fails the test and does not keep
        // the loop going.
        while (_game.Level(PropertyType.Satiety) < 0.85f)
        {
            Assert.True(_game.Host.RunUntil(() => !_game.TakeGift() && _game.Machine.CurrentState is IdleState), "the pet never stops chewing");
            _game.Host.Run(0.5);
            // Measured after the pet has become idle, so a previous meal still being chewed does
            // not count towards this one.
            var level = _game.Level(PropertyType.Satiety);
            Player.Click($"{_game.Foods.FoodRecords[0].Type}");
            Assert.True(_game.Host.RunUntil(() => _game.Level(PropertyType.Satiety) > level + 0.05f, 10), "the pet doesn't eat");
        }
    }

    private void Wash()
    {
        Assert.IsType<WashingScreen>(Player.CareScreens.Current);
        var bather = new Bather(_game);
        // Takes the first soap in stock, so at least one record must exist; an empty list throws
        // here.
        bather.RubWithSoap(_game.Resolve<IWashingService>().SoapRecords[0].Type);
        bather.Rinse();
        Assert.True(_game.Level(PropertyType.Hygiene) > 0.9f, "the pet doesn't become clean");
    }

    /// <summary>Puts the pet to bed. Successive calls alternate between waiting until the pet's energy is full and clicking Skip.</summary>
    private void Sleep()
    {
        Assert.IsType<EnergyScreen>(Player.CareScreens.Current);
        Player.Click("Light");
        _game.Host.Run(3);
        _isPatient = !_isPatient;
        if (_isPatient)
        {
            // Advances by one minute and one step at a time, so the level is read again after each
            // minute and little time is lost once it is full.
            while (_game.Level(PropertyType.Energy) < 1)
            {
                _game.Host.Skip(TimeSpan.FromMinutes(1));
                _game.Host.Step();
            }
        }
        else
        {
            Player.Click("Skip");
            _game.Host.Run(6);
        }
        // One limit serves both ways of sleeping: waiting ends at 1, whereas Skip only has to
        // bring the energy above 0.75.
        Assert.True(_game.Level(PropertyType.Energy) > 0.75f, "the pet doesn't sleep");
    }

    /// <summary>Plays the mini game until its first result, or for at least 30 seconds.</summary>
    private void Play()
    {
        // The home scene has to be gone before the game's scene is looked up, because the click on
        // the bubble only starts the change.
        Assert.True(_game.Host.RunUntil(() => _game.Host.Game.Scenes.Find(HomeScene.Name) is null), "no game begins");
        // The game is recognized by a container that offers an IMiniGameManager. Single throws if
        // no scene has one or if several do.
        var moves = new GameMoves(_game.Host, _game.Host.Game.Scenes.All.Single(scene => scene.Container.TryResolve<IMiniGameManager>() is not null).Container);
        // The limit of 450 moves ends games that reach no result. Running into it is not a
        // failure, since the player simply goes home afterwards.
        for (var move = 0; move < 450 && Screens.Current is not MiniGameRewardScreen; move++)
            moves.Move();
    }

    /// <summary>
    /// Each poll lets the opener make a move and then checks for the end: either the player is home
    /// again, or the opener is free and no box is left. An empty stock alone is not enough while an
    /// egg is still being opened.
    /// </summary>
    private void Open(EggOpener opener) => Assert.True(_game.Host.RunUntil(() =>
    {
        opener.Play();
        return Player.IsHome || opener.IsFree && opener.Boxes.GetLootBoxesCount() == 0;
    }, 600));

    /// <summary>
    /// Visits each pot once and reads its state anew before each tool, so one visit can carry a pot
    /// through several stages: a ripe plant is dug out and collected, the empty pot is sown, and
    /// the new sprout is fertilized. Changing the order of the three steps would leave work for the
    /// next visit.
    /// </summary>
    private void Tend(Gardener gardener)
    {
        for (var pot = 0; pot < gardener.Plants.Count; pot++)
        {
            if (gardener.Plants[pot].Growth.State is PlantState.HarvestState or PlantState.DeadState)
            {
                gardener.Use(GardenToolType.Shovel, pot);
                gardener.Collect();
                _game.Host.Run(1);
            }
            if (gardener.Plants[pot].Growth.State == PlantState.EmptyState)
                gardener.Use(GardenToolType.Seeds, pot);
            // without fertilizer, its empty bag opens an offer
            if (gardener.Plants[pot].Growth.State == PlantState.SproutState && _game.Resolve<IGardenToolService>().IsToolAvailableToUse(GardenToolType.Fertilizer))
                gardener.Use(GardenToolType.Fertilizer, pot);
        }
    }
}
