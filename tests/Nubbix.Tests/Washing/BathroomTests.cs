/*
 * Plays washing and dirt picking through a whole headless game: the tests press, stroke and wait
 * like a player, then read need levels, soap records, scenes and screens. xUnit creates a new
 * instance for each test, so none inherits the game of another. Bather makes the gestures in the
 * tub, while TakeTweezers and Pull make those of the cleaning scene. Going to hygiene first opens
 * the tub, so a test that needs the cabinet behind it presses Back and waits.
 */
using System.Numerics;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Mechanics.Cleaning;
using Nubbix.Game.Mechanics.Squishing.Manual;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Tests.Pet;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Washing;

/// <summary>Tests washing and cleaning the pet with simulated mouse input.</summary>
public sealed class BathroomTests : IDisposable
{
    /// <summary>
    /// Three bars with three uses each; the stock numbers expected below are counted from here.
    /// </summary>
    private readonly PetGame _game = new(tuning: [("initialSoaps", """[{"type": "Blue", "count": 3, "resource": 3}]""")]);
    private readonly Home.Player _player;
    private readonly Bather _bather;

    public BathroomTests() => (_player, _bather) = (new Home.Player(_game), new Bather(_game));

    public void Dispose()
    {
        _game.Dispose();
        // Checked after the game is disposed, so errors recorded during shutdown also fail the
        // test.
        Assert.Empty(_player.Errors);
    }

    private IWashingService Soaps => _game.Resolve<IWashingService>();
    private Camera Camera => _game.Home.Container.Resolve<Camera>("GameplayCamera");
    private DirtSpotPicker Dirt => _game.Home.Container.Resolve<DirtSpotPicker>();

    /// <summary>
    /// Soaping uses one unit of the bar but must not raise the level; only rinsing does. The level
    /// is put back to 0.3 after each wash, so the second round proves that the tub works again
    /// without being left.
    /// </summary>
    [Fact]
    public void Soap_and_rain_make_the_pet_clean_wash_after_wash()
    {
        _game.Set(PropertyType.Washing, 0.3f);
        _player.GoTo("Hygiene");
        for (var wash = 0; wash < 2; wash++)
        {
            _bather.RubWithSoap(SoapType.Blue);
            Assert.Equal((3, 2 - wash), (Soaps.GetSoapRecordByType(SoapType.Blue).Count, Soaps.GetSoapRecordByType(SoapType.Blue).Resource));
            Assert.InRange(_game.Level(PropertyType.Washing), 0, 0.31f);

            var lowest = _game.Level(PropertyType.Washing);
            _bather.Rinse(() =>
            {
                // The lower bound moves up with each sweep, so the level has to rise or stay,
                // apart from a rounding margin of 0.001.
                Assert.True(_game.Level(PropertyType.Washing) >= lowest - 0.001f, "rinsing lowered the washing level");
                lowest = _game.Level(PropertyType.Washing);
            });
            Assert.Equal(1, _game.Level(PropertyType.Washing), 0.01f);
            _game.Set(PropertyType.Washing, 0.3f);
        }
    }

    /// <summary>
    /// Rows are rubbed 40 pixels apart, and both width and height count. A band 220 wide with five
    /// rows is enough, but one 160 wide with ten rows is too narrow, and one 320 wide with two rows
    /// is too low.
    /// </summary>
    [Theory]
    [InlineData(200, 520, 600, 760, true)]
    [InlineData(250, 470, 600, 760, true)]
    [InlineData(200, 360, 520, 880, false)]
    [InlineData(200, 520, 600, 640, false)]
    public void The_shower_appears_when_the_whole_face_is_rubbed(int left, int right, int bottom, int top, bool hasCloud)
    {
        _player.GoTo("Hygiene");
        _bather.TakeSoap(SoapType.Blue);
        for (var y = bottom; y <= top; y += 40)
            _player.Stroke(new Vector2(left, y), new Vector2(right, y));
        _player.Release(new Vector2(right, top));
        Assert.Equal(hasCloud, _game.Host.Game.Scenes.Find(WashingScene.Name)!.Container.Resolve<SoapingManager>().IsFinished);
    }

    /// <summary>
    /// Yellow comes before Blue as in the shop list, although the initial stock names Blue first.
    /// Soaps added later follow in the order they were added, so Potion precedes Cosmos. Turtle is
    /// missing from the shop list and gets no place on the shelf.
    /// </summary>
    [Fact]
    public void The_shelf_has_the_soaps_of_the_tuning_in_that_order_and_new_ones_at_its_end()
    {
        // In a raw string with two dollar signs, two closing braces in a row cannot be plain text,
        // so the space between them is needed.
        var shop = string.Join(", ", new[] { "Yellow", "Cosmos", "Potion", "Blue" }.Select(type => $$"""{"type": "{{type}}", "price": {"type": "Ads"} }"""));
        using var game = new PetGame(tuning: [("soapsShop", $"[{shop}]"), ("initialSoaps", """[{"type": "Blue", "count": 1, "resource": 3}, {"type": "Yellow", "count": 1, "resource": 3}]""")]);
        new Home.Player(game).GoTo("Hygiene");
        AssertShelf(SoapType.Yellow, SoapType.Blue);
        game.Host.Do(() => new[] { SoapType.Potion, SoapType.Cosmos, SoapType.Turtle }.ToList().ForEach(game.Resolve<IWashingService>().AddSoap));
        game.Host.Run(0.5);
        AssertShelf(SoapType.Yellow, SoapType.Blue, SoapType.Potion, SoapType.Cosmos);

        void AssertShelf(params SoapType[] soaps) =>
            Assert.Equal(soaps, new Bather(game).Shelf.Node.GetInChildren<SoapItem>(withInactive: true).Select(soap => soap.Type));
    }

    /// <summary>
    /// Two strokes are broken off by losing focus and the third by the Back key, each while the
    /// button is down.
    /// </summary>
    [Fact]
    public void An_interrupted_stroke_uses_the_soap_once()
    {
        _player.GoTo("Hygiene");
        for (var stroke = 1; stroke <= 3; stroke++)
        {
            _bather.TakeSoap(SoapType.Blue);
            _player.Move(_player.Mouth);
            _player.Move(_player.Mouth + new Vector2(60, 0));
            if (stroke < 3)
                _player.Host.Game.SetFocus(false);
            else
                _player.Host.Game.Input.Press(Key.Back);
            _player.Host.Game.SetFocus(true);
            _player.Release(_player.Mouth);
            _player.Host.Run(1.5);
        }
        // Three uses empty one bar: the count falls from 3 to 2 and the resource starts again at
        // 3. A stroke charged twice would leave other numbers.
        Assert.Equal((2, 3), (Soaps.GetSoapRecordByType(SoapType.Blue).Count, Soaps.GetSoapRecordByType(SoapType.Blue).Resource));

        // after the wash, the pet can be squished again
        _player.Press(_player.Mouth);
        Assert.IsType<BodyInteractionState>(_game.Machine.CurrentState);
        _player.Release(_player.Mouth);
    }

    [Fact]
    public void A_soap_that_is_taken_again_at_once_is_not_seen_twice()
    {
        _player.GoTo("Hygiene");
        _bather.TakeSoap(SoapType.Blue);
        _player.Release(_player.Mouth);
        var bar = _bather.Shelf.Node.GetInChildren<SoapItem>().First().Bar;
        _player.Press(_player.Mouth);
        // Nothing waits between release and press, so the bar is still on its way back. Taking the
        // soap again must put it at zero at once, or it would show beside the soap in the player's
        // hand.
        Assert.NotEqual(Vector2.Zero, bar.AnchoredPosition);
        _player.Move(_player.Mouth + new Vector2(60, 0));
        Assert.Equal(Vector2.Zero, bar.AnchoredPosition);
        _player.Release(_player.Mouth);
    }

    /// <summary>
    /// The first visit ends without any soaping and sends no signal. The second leaves the pet
    /// soaped but not rinsed, which has to send exactly one.
    /// </summary>
    [Fact]
    public void Only_an_unfinished_wash_is_reported_as_ended_when_the_player_leaves_the_tub()
    {
        var ends = 0;
        _game.Resolve<SignalBus>().Subscribe<ContextDeactivatedSignal>(() => ends++);
        Leave();
        Assert.Equal(0, ends);

        _player.GoTo("Hygiene");
        _bather.RubWithSoap(SoapType.Blue);
        Leave();
        Assert.Equal(1, ends);

        void Leave()
        {
            // If the tub is already open, this keeps it open, so Leave works from the tub as well
            // as from elsewhere.
            _player.GoTo("Hygiene");
            _game.Host.Game.Input.Press(Key.Back);
            _game.Host.Run(1.5);
            Assert.Null(_game.Host.Game.Scenes.Find(WashingScene.Name));
        }
    }

    /// <summary>
    /// The first wash drags the soap. The second picks it with a tap, after which a press on the
    /// pet itself must spread foam instead of squishing it.
    /// </summary>
    [Fact]
    public void The_second_wash_works_like_the_first_whether_the_soap_is_dragged_or_tapped()
    {
        _player.GoTo("Hygiene");
        _bather.RubWithSoap(SoapType.Blue);
        _bather.Rinse();
        _player.Host.Run(1);

        // after a wash, a press squishes the pet again
        var skin = _player.Mouth - new Vector2(0, 60);
        _player.Press(skin);
        Assert.IsType<BodyInteractionState>(_game.Machine.CurrentState);
        _player.Release(skin);
        _player.Host.Run(1);

        _bather.Tap(SoapType.Blue);
        _player.Press(skin);
        _player.Stroke(skin, skin + new Vector2(80, 0));
        _player.Release(skin);
        _player.Host.Run(1);
        Assert.True(_bather.Foam > 0);

        // with too little foam the shower doesn't appear, and the soap shelf stays visible
        var foam = _bather.Foam;
        // A click here must not pop the few bubbles either, which is why the foam count has to
        // stay exactly the same.
        _player.Host.Click(skin);
        _player.Host.Run(1);
        Assert.Equal((foam, true), (_bather.Foam, _bather.Shelf.IsFullyShown));
    }

    /// <summary>
    /// The rub ends where it began, so comparing only the places of press and release would take it
    /// for a tap. The path between them has to count.
    /// </summary>
    [Fact]
    public void A_tap_pops_bubbles_but_a_rub_that_returns_to_its_start_does_not()
    {
        _player.GoTo("Hygiene");
        _bather.RubWithSoap(SoapType.Blue);
        var (foam, top) = (_bather.Foam, new Vector2(360, 850));
        _player.Press(top);
        _player.Stroke(top, top - new Vector2(0, 100));
        _player.Stroke(top - new Vector2(0, 100), top);
        _player.Release(top);
        _player.Host.Run(1);
        Assert.Equal(foam, _bather.Foam);

        // nor does a press on the shower, when it hangs in front of the foam
        var shower = _game.Host.Game.Scenes.Find(WashingScene.Name)!.Container.Resolve<ShowerView>();
        // Puts the shower on the camera ray through the pressed point but keeps its usual depth,
        // so the press meets it before the foam.
        _game.Host.Do(() => shower.Node.WorldPosition = Camera.ScreenRay(top).Origin with { Z = ShowerView.InitialPosition.Z });
        _player.Press(top);
        _player.Release(top);
        Assert.Equal(foam, _bather.Foam);
        _player.Host.Run(1.5);

        _player.Host.Click(top);
        // A tap pops some of the bubbles, at least one, but never the whole foam.
        Assert.InRange(_bather.Foam, 1, foam - 1);
    }

    [Fact]
    public void Using_up_the_last_soap_during_a_wash_gives_more()
    {
        _player.GoTo("Hygiene");
        // Removes two of the three bars and spends two of the three uses of the last one, so the
        // next stroke finishes the stock.
        _game.Host.Do(() =>
        {
            Soaps.RemoveSoap(SoapType.Blue);
            Soaps.RemoveSoap(SoapType.Blue);
            Soaps.GetSoapRecordByType(SoapType.Blue).DecrementResource();
            Soaps.GetSoapRecordByType(SoapType.Blue).DecrementResource();
        });
        _bather.TakeSoap(SoapType.Blue);
        _player.Stroke(_player.Mouth, _player.Mouth + new Vector2(60, 0));
        _player.Release(_player.Mouth);
        _player.Host.Run(1);
        _game.TakeGifts();
        _player.Host.Run(1);
        Assert.Equal(3, Soaps.SoapRecords.Sum(soap => soap.Count));
        // the used-up soap stays put down, although the gift has another bar of it
        var foam = _bather.Foam;
        _player.Stroke(_player.Mouth, _player.Mouth + new Vector2(0, 200));
        _player.Release(_player.Mouth);
        Assert.Equal(foam, _bather.Foam);
        // The type is read from the stock because the test does not fix which soaps the gift
        // holds.
        _bather.RubWithSoap(Soaps.SoapRecords[0].Type);
        _bather.Rinse();
        Assert.Equal(0, _bather.Foam);
    }

    /// <summary>
    /// After Back the cabinet is the current screen, and the button opens the tub from there.
    /// Pressed once more in the tub, it must keep the same screen object and not open a new one.
    /// </summary>
    [Fact]
    public void Pressing_the_active_hygiene_button_returns_to_the_tub()
    {
        _player.GoTo("Hygiene");
        _game.Host.Game.Input.Press(Key.Back);
        _player.Host.Run(1.5);
        Assert.IsType<HygieneScreen>(_player.CareScreens.Current);
        _player.GoTo("Hygiene");
        var tub = Assert.IsType<WashingScreen>(_player.CareScreens.Current);
        _player.GoTo("Hygiene");
        Assert.Same(tub, _player.CareScreens.Current);
    }

    /// <summary>The cabinet stays visible for a moment while its doors close.</summary>
    [Theory]
    [InlineData("Clean", "Wash", typeof(WashingScreen))]
    [InlineData("Wash", "Clean", typeof(CleaningScreen))]
    [InlineData("Bottom panel/Mood", "Clean", typeof(MoodScreen))]
    [InlineData("Wash", "Toothbrush", typeof(WashingScreen))]
    public void A_second_press_in_the_closing_cabinet_changes_the_activity_but_not_the_need(string first, string second, Type opened)
    {
        // The second press wins only between activities of the same need: Clean then Wash opens
        // the tub, but Mood then Clean stays with mood. Toothbrush does not replace the chosen
        // Wash.
        _player.GoTo("Hygiene");
        _game.Host.Game.Input.Press(Key.Back);
        _player.Host.Run(1.5);
        // Looked up while the cabinet is still fully open, because the second click goes to this
        // spot after the doors have started to close.
        var place = _player.PlaceOf(second);
        _player.Click(first);
        _player.Host.Run(0.05);
        _player.Host.Click(place);
        _player.Host.Run(2);
        Assert.IsType(opened, _player.CareScreens.Current);
        // No other screen may have opened on top, and the next checks allow only the scene of the
        // chosen activity to be loaded.
        Assert.IsType<VivarokScreen>(_game.Resolve<StackNavigator>(NavigatorId.RootScreens).Front);
        Assert.Equal(opened == typeof(WashingScreen), _game.Host.Game.Scenes.Find(WashingScene.Name) is not null);
        Assert.Equal(opened == typeof(CleaningScreen), _game.Host.Game.Scenes.Find(CleaningScene.Name) is not null);
    }

    [Fact]
    public void The_last_soap_is_followed_by_three_new_ones()
    {
        // Loops over a copy, since removing soaps may change the collection that is being walked.
        foreach (var soap in Soaps.SoapRecords.ToArray())
        {
            while (Soaps.GetSoapRecordByType(soap.Type).Count > 0)
                _game.Host.Do(() => Soaps.RemoveSoap(soap.Type));
        }
        _player.GoTo("Hygiene");
        _player.Host.Run(1);
        _game.Host.Do(_game.Resolve<Nubbix.Game.Services.LevelsRewards.ILevelsRewardsService>().ApplyRewardConfigQueue);
        Assert.Equal(3, Soaps.SoapRecords.Sum(soap => soap.Count));
    }

    /// <summary>
    /// A level of 0 gives five spots, each worth 0.2, so with four left the level is 0.2 and with
    /// none it is 1. A pull of 60 pixels is too short and changes nothing. Taking the last spot
    /// closes the cleaning screen by itself.
    /// </summary>
    [Fact]
    public void Each_spot_that_is_pulled_off_brings_the_pet_nearer_to_clean()
    {
        _game.Set(PropertyType.Cleaning, 0);
        TakeTweezers();

        Pull(length: 60);
        Assert.Equal((5, 0), (Dirt.DirtDictionary.Count, _game.Level(PropertyType.Cleaning)));

        for (var left = 4; left >= 0; left--)
        {
            Pull(length: 260);
            Assert.Equal(left, Dirt.DirtDictionary.Count);
            Assert.Equal(1 - 0.2f * left, _game.Level(PropertyType.Cleaning), 0.01f);
        }
        _player.Host.Run(1);
        Assert.IsType<HygieneScreen>(_player.CareScreens.Current);
        Assert.Equal(1, _game.Level(PropertyType.Cleaning), 0.01f);

        // with nothing left to pull off, the player decides when to leave
        _player.Click("Clean");
        _player.Host.Run(4);
        Assert.IsType<CleaningScreen>(_player.CareScreens.Current);
    }

    /// <summary>
    /// Needs its own game, since the tuning is fixed when the game is created. Each round starts
    /// with the tweezers at their resting place, which also proves that the click at the end of the
    /// round before was ignored. The squish counter shows that no click reached the body.
    /// </summary>
    [Fact]
    public void Without_automatic_picking_the_tweezers_go_to_the_tapped_spot_and_return_after_each()
    {
        using var game = new PetGame(tuning: ("isCleaningAutoClick", "false"));
        game.Set(PropertyType.Cleaning, 0);
        var player = new Home.Player(game);
        TakeTweezers(game, player);
        var tool = game.Host.Game.Scenes.Find(CleaningScene.Name)!.Container.Resolve<CleaningToolController>();
        var (spots, camera) = (game.Home.Container.Resolve<DirtSpotPicker>().DirtDictionary, game.Home.Container.Resolve<Camera>("GameplayCamera"));
        var (rest, squishes) = (tool.Node.WorldPosition, 0);
        game.Home.Container.Resolve<ManualSquishingManager>().OnSquishingStart.AddListener(_ => squishes++);
        for (var left = 4; left >= 3; left--)
        {
            game.Host.Run(1);
            Assert.Equal(rest, tool.Node.WorldPosition);
            game.Host.Click(camera.ToScreen(spots.Keys.First().Node.WorldPosition));
            // a press on the tweezers before they have closed does nothing
            game.Host.Run(0.6);
            Assert.True(tool.IsAnimating);
            game.Host.Click(camera.ToScreen(tool.Node.WorldPosition));
            game.Host.Run(1);
            Pull(game, player, length: 260);
            Assert.Equal((left, 0), (spots.Count, squishes));

            // the tweezers take no new spot on their way back
            game.Host.Click(camera.ToScreen(spots.Keys.First().Node.WorldPosition));
        }
    }

    /// <summary>
    /// A level of 0.8 stands for a single spot. Pressing Back replaces the release, so the spot is
    /// off the skin but still held when the scene closes.
    /// </summary>
    [Fact]
    public void The_last_spot_counts_even_if_the_player_leaves_while_holding_it()
    {
        _game.Set(PropertyType.Cleaning, 0.8f);
        TakeTweezers();
        Pull(length: 260, release: () => _game.Host.Game.Input.Press(Key.Back));
        _player.Host.Run(2);
        // Rounded because comparing tuples allows no tolerance.
        Assert.Equal((0, 1), (Dirt.DirtDictionary.Count, MathF.Round(_game.Level(PropertyType.Cleaning), 2)));
    }

    [Fact]
    public void Leaving_while_the_tweezers_close_leaves_the_dirt_free_to_be_squished()
    {
        _game.Set(PropertyType.Cleaning, 0);
        _player.GoTo("Hygiene");
        _game.Host.Game.Input.Press(Key.Back);
        _game.Host.Run(1.5);
        _player.Click("Clean");
        // Stops at the first frame in which the closing shape has any weight. TakeTweezers would
        // wait too long for that, so the steps are written out here. Until the scene is loaded,
        // the null result compares as false.
        Assert.True(_game.Host.RunUntil(() => _game.Host.Game.Scenes.Find(CleaningScene.Name)?.Root.Find("Tweezers")!.GetInChildren<MeshRenderer>().First().Weights[0] > 0));
        _game.Host.Game.Input.Press(Key.Back);
        _game.Host.Run(2);
        _player.GoTo("Mood");
        _player.Press(Camera.ToScreen(Dirt.DirtDictionary.Keys.First().Node.WorldPosition));
        Assert.IsType<BodyInteractionState>(_game.Machine.CurrentState);
    }

    /// <summary>
    /// Lowering the level creates the spots, but raising it again does not take them away; only
    /// pulling does.
    /// </summary>
    [Fact]
    public void Dirt_stays_until_it_is_pulled_off()
    {
        _game.Set(PropertyType.Cleaning, 0);
        _game.Set(PropertyType.Cleaning, 1);
        Assert.Equal(5, Dirt.DirtDictionary.Count);
    }

    private void TakeTweezers() => TakeTweezers(_game, _player);
    private void Pull(float length, Action? release = null) => Pull(_game, _player, length, release);

    /// <summary>
    /// Going to hygiene opens the tub, so Back is needed to reach the cabinet with the Clean
    /// button.
    /// </summary>
    private static void TakeTweezers(PetGame game, Home.Player player)
    {
        player.GoTo("Hygiene");
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(1.5);
        player.Click("Clean");
        game.Host.Run(1.5);
    }

    /// <summary>
    /// Grabs the tweezers once they have stopped moving and drags them for the given number of
    /// pixels. A caller can pass release to end the pull in another way than letting go of the
    /// button.
    /// </summary>
    private static void Pull(PetGame game, Home.Player player, float length, Action? release = null)
    {
        var tool = game.Host.Game.Scenes.Find(CleaningScene.Name)!.Container.Resolve<CleaningToolController>();
        Assert.True(game.Host.RunUntil(() => !tool.IsAnimating, mostSeconds: 3));
        game.Host.Run(1.2);
        var tip = game.Home.Container.Resolve<Camera>("GameplayCamera").ToScreen(tool.Node.WorldPosition);
        player.Press(tip);
        // Pulls straight away from the point (360, 600): a tip at (460, 600) with length 260 ends
        // at (720, 600). The tip must not lie on that point, as a zero vector has no direction.
        player.Stroke(tip, tip + Vector2.Normalize(tip - new Vector2(360, 600)) * length);
        if (release is null)
            player.Release(tip);
        else
            release();
        game.Host.Run(0.1);
    }
}
