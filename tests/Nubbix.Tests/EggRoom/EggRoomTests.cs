/*
 * Plays the egg room in a headless game and checks what the player sees, owns and finds again
 * after a restart. Each test starts a game and gives it to an EggOpener, which waits until the
 * room is free. From there a test lets the bot play, or sends its own mouse input where the exact
 * gesture matters. The waits between gestures are part of the tests, as they decide whether an egg
 * is still rolling, turning or shrinking when the next input comes. Tests of restarts start a
 * second game on the folder of the first one.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.LootBoxes.Opening;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Tests.Adverts;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.EggRoom;

public sealed class EggRoomTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no saved game leaks from
    /// one test into another. Within a test, games started on this folder share their data.
    /// </summary>
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// "eggs" is the inside of a JSON array, without its brackets. Another folder is given only to
    /// continue from a copy of the data.
    /// </summary>
    private PetGame Start(string eggs, string? folder = null, params (string, string)[] tuning) =>
        new(folder ?? _folder.Path, tuning: [("initialLootBox", $"[{eggs}]"), .. tuning]);

    /// <summary>Counts the player's items of all kinds that an egg can contain.</summary>
    private static int Goods(PetGame game) =>
        game.Foods.FoodRecords.Concat(game.Foods.SubstancesRecords).Sum(food => food.Count)
        + Enum.GetValues<SoapType>().Sum(soap => game.Resolve<IWashingService>().GetSoapRecordByType(soap).Count)
        + game.Resolve<ICustomizationService>().ActualItemsSetConfig.Items.Count(game.Resolve<ICustomizationService>().IsItemOwned);

    [Fact]
    public void Eggs_of_all_kinds_are_opened_by_hand_and_their_contents_are_there_after_a_restart()
    {
        int goods;
        using (var game = Start(string.Join(',', Enum.GetNames<LootBoxType>().Select(type => $$"""{"type": "{{type}}", "count": 1}"""))))
        {
            var before = Goods(game);
            var opener = new EggOpener(game);
            // Both conditions are needed: the count of eggs falls as soon as an egg opens, while
            // its reward may still wait to be collected.
            Assert.True(game.Host.RunUntil(() =>
            {
                opener.Play();
                Assert.All(game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<Body>()), body => Assert.True(float.IsFinite(body.Node.WorldPosition.Length()), $"{body.Node.Name} has no finite position"));
                return opener.IsFree && opener.Boxes.GetLootBoxesCount() == 0;
            }, mostSeconds: 600), $"stuck in {opener.State} with {opener.Boxes.GetLootBoxesCount()} eggs");
            // Taken before the room is closed, and kept outside the block, so that the first game
            // is disposed before the second one reads the same folder and is compared with it.
            goods = Goods(game);
            Assert.InRange(goods - before, 6, 18);

            opener.Press<EggsCloseButton>();
            Assert.True(game.Host.RunUntil(() => opener.Screens.Current is VivarokScreen && game.Host.Game.Scenes.Find("NewVivarok") is not null));
            Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
        }
        using var next = Start("");
        Assert.Equal((0, goods), (next.Resolve<ILootBoxService>().GetLootBoxesCount(), Goods(next)));
    }

    [Fact]
    public void Eggs_never_cover_the_face_of_the_pet()
    {
        using var game = Start("""{"type": "Color", "count": 12}""");
        var opener = new EggOpener(game);
        // until all eggs have stopped rolling
        game.Host.Run(15, frame: 0.05f);
        Assert.Equal(12, opener.Eggs.Count);
        var pet = opener.Stage.Pet.Node.WorldPosition;
        // The face is taken as the point 2.2 above the pet's position. Distances are compared on
        // the screen, because an egg can cover the face without being near it in the room.
        var face = opener.OnScreen(pet + new Vector3(0, 2.2f, 0));
        // the camera looks from the front, where Z is greater
        Assert.All(opener.Eggs.Where(egg => egg.Node.WorldPosition.Z > pet.Z),
            egg => Assert.True(Vector2.Distance(opener.OnScreen(egg.Node.WorldPosition), face) > 140, $"{egg.Node.WorldPosition}"));
    }

    [Fact]
    public void An_egg_won_in_a_full_room_drops_at_once()
    {
        using var game = Start("""{"type": "Color", "count": 20}""");
        var opener = new EggOpener(game);
        game.Host.Run(10, frame: 0.05f);
        // Of 20 eggs only 12 are in the room and 8 wait, so the one added next would have to queue
        // if it were treated like them.
        Assert.Equal(12, opener.Eggs.Count);
        game.Host.Do(() => opener.Boxes.AddLootBox(LootBoxType.AllReward, 1));
        game.Host.Run(0.3);
        // The new egg is the last of the list. Its type differs from the waiting ones, which
        // proves that it didn't just make one of those drop.
        Assert.Equal((13, LootBoxType.AllReward), (opener.Eggs.Count, opener.Eggs[^1].LootBoxType));
    }

    [Fact]
    public void Eggs_drop_type_by_type_and_one_that_was_squeezed_out_of_the_room_comes_back()
    {
        using var game = Start("""{"type": "NoseAndEye", "count": 3}, {"type": "Color", "count": 2}""");
        var opener = new EggOpener(game);
        game.Host.Run(3);
        Assert.Equal(
            [LootBoxType.NoseAndEye, LootBoxType.NoseAndEye, LootBoxType.NoseAndEye, LootBoxType.Color, LootBoxType.Color], opener.Eggs.Select(egg => egg.LootBoxType));

        var lost = opener.Eggs[1].Node;
        // An X of 6 is beyond the range of -4 to 4 that is checked below, so the egg has to be
        // brought back within 3 seconds.
        lost.Position = new Vector3(6, 1, 0);
        game.Host.Run(3);
        Assert.InRange(lost.Position.X, -4, 4);
    }

    [Fact]
    public void Each_step_of_opening_an_egg_is_reported_and_only_a_pull_downwards_peels_the_foil()
    {
        var analytics = new RecordedAnalytics();
        using var game = new PetGame(change: container => container.Value<IAnalyticsService>(analytics));
        var opener = new EggOpener(game);
        opener.Take();
        Assert.True(game.Host.RunUntil(() => opener.State is OpenWrapperState));

        // a pull upwards does nothing, and a short one downwards peels half of the side
        game.Host.Drag(new(360, 500), new(360, 700));
        game.Host.Run(1);
        // Y grows upwards, so going from 700 to 660 is a pull of 40 units downwards. One such pull
        // peels half of a side, and the side is reported only after the second.
        game.Host.Drag(new(360, 700), new(360, 660));
        game.Host.Run(1);
        Assert.DoesNotContain("wrapper_side_unpacked", analytics.ActionsOf("lootboxes_room"));
        game.Host.Drag(new(360, 700), new(360, 660));
        game.Host.Run(1);
        Assert.Contains("wrapper_side_unpacked", analytics.ActionsOf("lootboxes_room"));

        Assert.True(game.Host.RunUntil(() =>
        {
            // The state is checked before playing, so that the bot doesn't touch the chocolate.
            // The gestures below have to break it, or the reported steps would differ.
            if (opener.State is not ChocolateWrapperState)
                opener.Play();
            return opener.State is ChocolateWrapperState;
        }, mostSeconds: 60));
        game.Host.Run(1);
        // a click breaks one group, a long press the rest
        game.Host.Click(new(360, 700));
        game.Host.Run(2);
        // The button stays down while the host runs, which makes this a long press. It must be
        // released before the bot plays on with the same mouse.
        game.Host.Game.Input.Down(Input.Mouse, new(360, 700));
        Assert.True(game.Host.RunUntil(() => opener.State is GetChestState));
        game.Host.Game.Input.ReleaseAll();
        Assert.True(game.Host.RunUntil(() =>
        {
            // Play would take the next egg once the room is free, and that would add another
            // "taken" to the list compared below.
            if (!opener.IsFree)
                opener.Play();
            return opener.IsFree;
        }, mostSeconds: 60));
        // The whole list is compared, so order and repetition count. The two sides of the foil
        // give one report each. The click on the chocolate gives a start and an end, the long
        // press a start and a completion.
        Assert.Equal(
            ["taken", "start_button_pressed", "wrapper_side_unpacked", "wrapper_side_unpacked", "wrapper_unpack_completed",
                "chocolate_breaking_start", "chocolate_breaking_end", "chocolate_breaking_start", "chocolate_breaking_completed", "chest_open_start", "chest_open_completed"],
            analytics.ActionsOf("lootboxes_room"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pull_that_is_held_or_begins_while_the_egg_turns_goes_on_with_the_other_half_of_the_foil(bool pressesAgain)
    {
        using var game = new PetGame();
        var (opener, input) = (new EggOpener(game), game.Host.Game.Input);
        opener.Take();
        Assert.True(game.Host.RunUntil(() => opener.State is OpenWrapperState));
        input.Down(Input.Mouse, new(360, 1000));
        game.Host.Step();
        // A pull of 390 units opens the first side at once and makes the egg turn. The mouse stays
        // down.
        input.Move(Input.Mouse, new(360, 610));
        game.Host.Run(0.5);
        if (pressesAgain)
        {
            input.ReleaseAll();
            // Without a frame in between, the release and the new press would fall together.
            game.Host.Step();
            input.Down(Input.Mouse, new(360, 610));
            game.Host.Step();
        }
        // ignored, as the egg is turning
        input.Move(Input.Mouse, new(360, 600));
        game.Host.Run(1);
        Assert.IsType<OpenWrapperState>(opener.State);
        // The egg has turned by now, so this movement of 385 units counts and opens the second
        // side without a release.
        input.Move(Input.Mouse, new(360, 215));
        game.Host.Run(0.2);
        Assert.IsType<ChocolateWrapperState>(opener.State);
    }

    [Theory]
    [InlineData(true, 850)]
    [InlineData(false, 600)]
    public void A_pull_held_until_the_egg_has_turned_does_not_open_the_other_half_of_the_foil_by_its_release(bool isHalfOpen, float to)
    {
        using var game = new PetGame();
        var (opener, input) = (new EggOpener(game), game.Host.Game.Input);
        opener.Take();
        Assert.True(game.Host.RunUntil(() => opener.State is OpenWrapperState));
        // a tap peels half of the way
        if (isHalfOpen)
            game.Host.Click(new(360, 1000));
        game.Host.Run(0.6);
        input.Down(Input.Mouse, new(360, 1000));
        game.Host.Step();
        // Both cases complete the first side: 150 units are enough after the tap has peeled half
        // of it, and a whole side gets 400.
        input.Move(Input.Mouse, new(360, to));
        // Long enough for the egg to turn while the mouse is still down, so that the release meets
        // the second side.
        game.Host.Run(1.5);
        input.ReleaseAll();
        game.Host.Run(1);
        Assert.IsType<OpenWrapperState>(opener.State);
        if (isHalfOpen)
            return;
        // the other half is still whole, so a tap doesn't finish it
        game.Host.Click(new(360, 1000));
        game.Host.Run(1);
        // A tap peels only half of a side. Had the release already peeled the other half, this tap
        // would have finished the foil and changed the state.
        Assert.IsType<OpenWrapperState>(opener.State);
    }

    [Fact]
    public void A_second_tap_leaves_the_chosen_egg_on_the_stand()
    {
        using var game = Start("""{"type": "Color", "count": 1}""");
        var opener = new EggOpener(game);
        game.Host.Run(2);
        // Take isn't used here, because it would also press the button and start the opening.
        game.Host.Click(opener.OnScreen(opener.Eggs[0].Node.WorldPosition));
        game.Host.Run(1);
        var egg = opener.Stage.Taker.DroppedEgg;
        game.Host.Click(opener.OnScreen(opener.Stage.Taker.EggPoint));
        game.Host.Run(1);
        // Without this check, the comparison below would also hold if no egg had ever been chosen,
        // as both values would be null.
        Assert.NotNull(egg);
        Assert.Equal(egg, opener.Stage.Taker.DroppedEgg);
        Assert.True(Vector3.Distance(opener.Stage.Taker.EggPoint, egg.Node.WorldPosition) < 0.1f, $"{egg.Node.WorldPosition}");
    }

    [Fact]
    public void A_chosen_egg_stays_on_the_stand_during_the_advert_before_it_opens()
    {
        using var game = new PetGame(_folder.Path, hasAdverts: true, tuning: [("initialLootBox", """[{"type": "Color", "count": 1}]"""), .. AdvertsTests.AtEveryChance]);
        var opener = new EggOpener(game);
        // the advert at the room's entrance ends first
        game.Host.Run(10);
        game.Host.Click(opener.OnScreen(opener.Eggs[0].Node.WorldPosition));
        game.Host.Run(1);
        var egg = opener.Stage.Taker.DroppedEgg!;
        game.Host.Click(opener.OnScreen(opener.Stage.Taker.ButtonPoint));
        game.Host.Run(4);
        // The state has already moved on to the opening, but the egg must keep its full size as
        // long as the advert runs.
        Assert.IsType<SpawnOpenedEgg>(opener.State);
        Assert.Equal(DroppedEgg.Size, egg.Node.Scale.X);
    }

    /// <summary>"distance" is the length of the drag in UI units; a negative value means away from the stand.</summary>
    [Theory]
    [InlineData(60, true)]
    [InlineData(0, false)]
    [InlineData(-60, false)]
    public void Only_a_drag_towards_the_stand_puts_an_egg_on_it(float distance, bool isOnStand)
    {
        using var game = Start("""{"type": "Color", "count": 1}""");
        var (opener, input) = (new EggOpener(game), game.Host.Game.Input);
        game.Host.Run(4);
        var start = opener.OnScreen(opener.Eggs[0].Node.WorldPosition);
        input.Down(Input.Mouse, start);
        game.Host.Run(0.1);
        // The direction is a unit vector on the screen from the egg to the stand, so "distance" is
        // the exact length of the drag. With 60 the mouse ends 60 units closer to the stand, with
        // -60 as much further away.
        input.Move(Input.Mouse, start + distance * Vector2.Normalize(opener.OnScreen(opener.Stage.Taker.EggPoint) - start));
        // The press lasts 0.7 seconds in all. With a distance of 0 it therefore doesn't choose the
        // egg, as a quick click would.
        game.Host.Run(0.6);
        input.ReleaseAll();
        game.Host.Step();
        Assert.Equal(isOnStand, opener.Stage.Taker.DroppedEgg is not null);
    }

    [Fact]
    public void A_press_on_the_button_while_it_shrinks_away_sounds_but_opens_nothing()
    {
        using var game = Start("""{"type": "Color", "count": 1}""");
        var (opener, input) = (new EggOpener(game), game.Host.Game.Input);
        game.Host.Run(2);
        game.Host.Click(opener.OnScreen(opener.Eggs[0].Node.WorldPosition));
        game.Host.Run(1);
        input.Down(Input.Mouse, opener.OnScreen(opener.Stage.Taker.EggPoint));
        game.Host.Run(0.3);
        // Drags the egg off the stand, which makes the button shrink. The short waits up to the
        // click keep it within that moment.
        input.Move(Input.Mouse, new(360, 1100));
        game.Host.Run(0.1);
        input.ReleaseAll();
        game.Host.Run(0.05);
        game.Host.Click(opener.OnScreen(opener.Stage.Taker.ButtonPoint));
        // Checked before time goes on, as the sound could have ended after the next second.
        Assert.True(opener.Room!.Container.Resolve<EggRoomAudioConfig>().ButtonClick.IsPlaying);
        game.Host.Run(1);
        Assert.IsType<TakeEggState>(opener.State);
        Assert.Single(opener.Eggs);
    }

    [Fact]
    public void The_tutorial_egg_comes_alone_survives_a_restart_and_holds_the_first_wardrobe_item()
    {
        var lessons = ("skipTutorial", "false");
        using (var game = Start("""{"type": "Color", "count": 3}""", tuning: lessons))
        {
            var opener = new EggOpener(game);
            // The three colour eggs are held back until the tutorial egg has been opened.
            Assert.Equal([LootBoxType.TutorialEgg], opener.Eggs.Select(egg => egg.LootBoxType));
            Assert.NotNull(opener.State!.Hint);
            opener.Take();
            // The game ends in the middle of the opening, before a reward is given.
            Assert.True(game.Host.RunUntil(() => opener.State is OpenWrapperState));
        }

        using var next = Start("", tuning: lessons);
        var items = next.Resolve<ICustomizationService>();
        Assert.False(items.IsItemOwned(items.InitialCustomizationItemId));
        var again = new EggOpener(next);
        next.Host.Run(2);
        // The tutorial egg, whose opening was cut short, and the three colour eggs that were held
        // back.
        Assert.Equal(4, again.Eggs.Count);
        Assert.True(next.Host.RunUntil(() =>
        {
            again.Play();
            return again.IsFree && again.Boxes.GetLootBoxesCount() == 0;
        }, mostSeconds: 600));
        Assert.True(items.IsItemOwned(items.InitialCustomizationItemId));
    }

    [Fact]
    public void An_egg_that_can_t_be_opened_comes_back()
    {
        // The only configured kind of egg gets a strategy that fails, so skipping and opening all
        // both run into the exception.
        using var game = new PetGame(change: container => container.Value(new LootBoxConfigSet([new(LootBoxType.AllReward, new Broken(), "models/effects/star")])));
        var opener = new EggOpener(game);
        var before = opener.Boxes.GetLootBoxesCount();
        opener.Take();
        Assert.True(game.Host.RunUntil(() => opener.State is OpenWrapperState));
        game.Host.Run(0.5);
        opener.Press<EggsSkipButton>();
        Assert.True(game.Host.RunUntil(() => opener.IsFree));
        game.Host.Run(1);
        // The count of owned eggs and the eggs lying in the room are compared separately, since an
        // egg could come back in one and be lost in the other.
        Assert.Equal((before, before), (opener.Boxes.GetLootBoxesCount(), opener.Eggs.Count));
        opener.Press<EggsOpenAllButton>();
        game.Host.Run(1);
        Assert.Equal((before, before), (opener.Boxes.GetLootBoxesCount(), opener.Eggs.Count));
    }

    private sealed class Broken : ILootBoxStrategy
    {
        public IReadOnlyList<CustomizationType> CustomizationTypes => [];
        /// <summary>
        /// Throws from the call itself, before there is a task to await.
        /// </summary>
        public Task OpenLootBox(Container container) => throw new InvalidOperationException("Test failure while opening an egg");
    }

    /// <summary>Simulates each kill by copying the data folder while the game runs.</summary>
    [Fact]
    public void After_a_kill_at_any_moment_an_egg_is_either_unopened_or_its_rewards_were_given()
    {
        var (eggs, kills) = RandomRun.IsLong ? (16, 100) : (2, 12);
        // The fixed seed makes the random choices the same in each run. "worth" maps a number of
        // unopened eggs to the goods owned at that point.
        var (random, left, worth) = (new Random(3), new List<string>(), new Dictionary<int, int>());
        var stock = $$"""{"type": "AllReward", "count": {{eggs}}}""";
        using var game = Start(stock);
        var opener = new EggOpener(game);
        Assert.True(game.Host.RunUntil(() =>
        {
            // Goods are noted only while no egg is being opened, so each entry belongs to a
            // settled state.
            if (opener.IsFree)
                worth[opener.Boxes.GetLootBoxesCount()] = Goods(game);
            // About one pass in four copies the folder, whatever the game is doing, so copies also
            // fall into the middle of an opening.
            if (left.Count < kills && random.Next(4) == 0)
                left.Add(_folder.Copy($"killed-{left.Count}"));
            opener.Play();
            return opener.IsFree && opener.Boxes.GetLootBoxesCount() == 0;
        }, mostSeconds: 600 * eggs));
        // The loop ends in the same pass in which the last egg is finished, before the noting
        // above could see a count of 0.
        worth[0] = Goods(game);

        Assert.Equal(kills, left.Count);
        Assert.All(left, folder =>
        {
            using var next = Start(stock, folder);
            // Rewards that were saved but still queued at the kill count as given, so they are
            // applied before counting.
            next.Host.Do(next.Resolve<ILevelsRewardsService>().ApplyRewardConfigQueue);
            // With two eggs, a copy that has one left must own exactly worth[1]. Fewer goods would
            // mean a lost reward, more a reward given while its egg remained.
            Assert.Equal(worth[next.Resolve<ILootBoxService>().GetLootBoxesCount()], Goods(next));
        });
    }

    [Fact]
    public void The_first_egg_can_t_be_skipped()
    {
        using var game = new PetGame(tuning: ("skipTutorial", "false"));
        var opener = new EggOpener(game);
        opener.Take();
        Assert.True(game.Host.RunUntil(() => opener.State is OpenWrapperState));
        game.Host.Run(1);
        // Looks for a Button the way EggOpener.Press does, so neither skipping nor any other of
        // these buttons can be pressed.
        Assert.Empty(opener.Room!.Root.GetInChildren<BaseEggsRoomButton>().SelectMany(button => button.Node.GetInChildren<Button>()));
    }

    [Fact]
    public void Opening_all_eggs_also_takes_those_on_the_stand_and_in_the_hand_and_shows_the_whole_room_again()
    {
        using var game = Start("""{"type": "AllReward", "count": 2}""");
        var (opener, input) = (new EggOpener(game), game.Host.Game.Input);
        game.Host.Run(3);
        var view = opener.Stage.Camera.Node.Position;
        game.Host.Click(opener.OnScreen(opener.Eggs[0].Node.WorldPosition));
        game.Host.Run(2);
        // Proves that the camera did move towards the stand. Otherwise its return at the end would
        // show nothing.
        Assert.NotEqual(view, opener.Stage.Camera.Node.Position);

        // A pointer other than the mouse, so that the egg stays in the hand while the mouse
        // presses the button.
        const int finger = 1;
        input.Down(finger, opener.OnScreen(opener.Eggs[1].Node.WorldPosition));
        game.Host.Run(0.5);
        opener.Press<EggsOpenAllButton>();
        game.Host.Run(0.5);
        // Lets go over the stand, where a held egg would be put down. The egg is already opened,
        // so the stand must stay empty.
        input.Up(finger, opener.OnScreen(opener.Stage.Taker.EggPoint));
        game.Host.Run(1);
        Assert.Equal((0, null, view), (opener.Eggs.Count, opener.Stage.Taker.DroppedEgg, opener.Stage.Camera.Node.Position));
    }

    [Fact]
    public void A_hundred_eggs_don_t_bury_the_room_and_are_opened_one_by_skipping_and_the_rest_together()
    {
        using var game = Start("""{"type": "AllReward", "count": 99}, {"type": "Color", "count": 1}""");
        var opener = new EggOpener(game);
        game.Host.Run(8);
        Assert.InRange(opener.Eggs.Count, 10, 30);
        // The colour egg is the last of the hundred, yet it is among the few in the room.
        Assert.Contains(opener.Eggs, egg => egg.LootBoxType == LootBoxType.Color);

        opener.Take();
        Assert.True(game.Host.RunUntil(() => opener.State is OpenWrapperState));
        game.Host.Run(0.5);
        var before = Goods(game);
        opener.Press<EggsSkipButton>();
        // The second press comes during the same opening and must not use up another egg: 100 less
        // one leaves 99.
        opener.Press<EggsSkipButton>();
        Assert.Equal(99, opener.Boxes.GetLootBoxesCount());
        Collect();
        Assert.InRange(Goods(game) - before, 1, 3);

        game.Host.Click(opener.OnScreen(opener.Eggs[0].Node.WorldPosition));
        Assert.NotNull(opener.Stage.Taker.DroppedEgg);
        opener.Press<EggsOpenAllButton>();
        opener.Press<EggsOpenAllButton>();
        Collect();
        Assert.Null(opener.Stage.Taker.DroppedEgg);
        Assert.Equal((0, 0), (opener.Boxes.GetLootBoxesCount(), opener.Eggs.Count));
        // "before" was taken before the skipped egg, so all 100 eggs count here, with one to three
        // goods each.
        Assert.InRange(Goods(game) - before, 100, 300);

        void Collect()
        {
            Assert.True(game.Host.RunUntil(() =>
            {
                // Only collects what is shown. If it also played in a free room, it would take a
                // further egg and spoil the counts.
                if (!opener.IsFree)
                    opener.Play();
                return opener.IsFree;
            }, mostSeconds: 600));
            // wait for the buttons to reappear
            game.Host.Run(1);
        }
    }
}
