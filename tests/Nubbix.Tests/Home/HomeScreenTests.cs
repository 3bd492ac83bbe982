/*
 * Checks how the home scene, its care screens and the root navigators work together in a simulated
 * game. Two levels of navigation matter: the root stacks and queues hold full screens, modals and
 * the loader, while Player.CareScreens is the home's own stack for the pet and its needs. Tests
 * change one level by clicks, the Back key, signals or direct navigator calls, let the host run,
 * and then check what the other level, the camera or the panels show.
 */
using System.Numerics;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Scenes;
using Nubbix.Tests.Pet;
using Nubbix.UI.Offers;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

public class HomeScreenTests
{
    [Fact]
    public void Showing_the_pet_screen_reloads_the_home_scene()
    {
        using var game = new PetGame();
        game.Host.Run(1);
        game.Host.Do(() => _ = game.Resolve<IScenesService>().UnloadScene(HomeScene.Name));
        game.Host.Run(1);
        // Proves that the scene is really gone, since otherwise the reset below would find a
        // loaded home and the test would pass without any reload.
        Assert.Null(game.Host.Game.Scenes.Find(HomeScene.Name));

        game.Host.Do(() => game.Host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).ResetTo<VivarokScreen>());
        game.Host.Run(3);
        Assert.IsType<MoodScreen>(new Player(game).CareScreens.Current);
        // An empty loader queue means that the loading screen has left again and doesn't stay on
        // top of the reloaded home.
        Assert.Null(game.Host.Game.Container.Resolve<QueueNavigator>(NavigatorId.RootLoader).Current);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_squish_screen_hides_only_the_arrows(bool hasTabs)
    {
        using var game = new PetGame(hasTabs: hasTabs);
        // The closing click goes to this fixed screen point rather than to a button's node, so
        // moving the close button in the layout breaks the test.
        var (player, close) = (new Player(game), new Vector2(662, 1206));
        game.Host.Run(1);
        var panels = Places();
        Assert.True(player.PlaceOf("Arrows/left").X > 0);
        player.Click("Squish");
        game.Host.Run(1);
        Assert.IsType<SquishingScreen>(player.CareScreens.Current);
        // The positions are compared exactly with those taken before the click, so even a slight
        // shift of either panel fails.
        Assert.Equal(panels, Places());
        // The screen is 720 wide, so the arrows must have left it on opposite sides.
        Assert.True(player.PlaceOf("Arrows/left").X < 0 && player.PlaceOf("Arrows/right").X > 720);

        game.Host.Click(close);
        game.Host.Run(1);
        Assert.IsType<MoodScreen>(player.CareScreens.Current);
        Assert.True(player.PlaceOf("Arrows/left").X > 0);

        (Vector2, Vector2) Places() => (player.PlaceOf("Bottom panel"), player.PlaceOf("Side panel"));
    }

    [Fact]
    public void Reopening_the_squish_screen_while_it_closes_zooms_in_again_and_back()
    {
        using var game = new PetGame();
        var player = new Player(game);
        var camera = game.Home.Container.Resolve<CameraAdjuster>(GameplayCameraInstaller.AdjusterId);
        // The button's place is remembered while it is at rest, because the second click comes
        // during the closing transition, when the button may be elsewhere.
        var (usual, squish) = (camera.TargetSize, player.PlaceOf("Squish"));
        player.Click("Squish");
        game.Host.Run(1);
        var close = camera.TargetSize;
        game.Host.Game.Input.Press(Key.Back);
        // A tenth of a second leaves the closing unfinished; the other steps allow a full second.
        game.Host.Run(0.1);
        game.Host.Click(squish);
        game.Host.Run(1);
        Assert.IsType<SquishingScreen>(player.CareScreens.Current);
        Assert.Equal(close, camera.TargetSize);
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(1);
        // This fails if the second opening takes the half-restored zoom for the usual one and
        // returns to that.
        Assert.Equal(usual, camera.TargetSize);
    }

    [Theory]
    [InlineData("Satiety")]
    [InlineData("Energy")]
    public void Every_need_has_a_way_back_to_the_pet(string need)
    {
        using var game = new PetGame();
        var player = new Player(game);
        player.GoTo(need);
        // Makes sure that the need's screen did open, as the last check would also hold if the
        // pet's screen had never been left.
        Assert.IsNotType<MoodScreen>(player.CareScreens.Current);
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(1);
        Assert.IsType<MoodScreen>(player.CareScreens.Current);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_close_button_belongs_to_the_screen_on_top(bool hasBottomPanel)
    {
        using var game = new PetGame(tuning: ("useBottomTabbar", hasBottomPanel ? "true" : "false"));
        var (player, header) = (new Player(game), game.Resolve<Header>());
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        // open the feeding screen directly, as features do, without changing the care context
        game.Host.Do(() => player.CareScreens.ReplaceWith<SatietyScreen>());
        game.Host.Run(1);
        Assert.Equal(!hasBottomPanel, header.PropertiesPanel.Node.IsActive);

        // The screen's template has to be registered with the navigator before Push can create it.
        game.Host.Game.Container.AddScreen<CoveringScreen>(NavigatorId.RootScreens, CoveringScreen.Template);
        game.Host.Do(() => screens.Push<CoveringScreen>());
        game.Host.Run(1);
        // The same header button is clicked twice. The first click may close only the covering
        // screen and must leave the feeding screen below it open; the second then closes the
        // feeding screen.
        Close();
        Assert.IsType<VivarokScreen>(screens.Current);
        Assert.IsType<SatietyScreen>(player.CareScreens.Current);
        Close();
        Assert.IsType<VivarokScreen>(screens.Current);
        Assert.IsType<MoodScreen>(player.CareScreens.Current);

        void Close()
        {
            game.Host.Click(header.CloseButton.Rect.MiddleOnScreen);
            game.Host.Run(1);
        }
    }

    [Fact]
    public void A_need_in_the_header_says_why_the_pet_refuses_unless_its_screen_is_open()
    {
        using var game = new PetGame(tuning: ("useBottomTabbar", "false"));
        var view = game.Resolve<Header>().PropertiesPanel.Views.Single(view => view.Need.Property == PropertyType.Hygiene);
        game.Host.Run(2);
        var rest = view.Face.AnchoredPosition.Y;
        Assert.True(Hops());

        // Lets the first hop die down, so that its remains aren't taken for a second one.
        game.Host.Run(4);
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(ContextType.Hygiene)));
        game.Host.Run(2);
        Assert.False(Hops());

        // Fires the refusal and watches for up to a second whether the face rises more than 20
        // above its resting height. A false result therefore means that the whole second passed
        // without a hop.
        bool Hops()
        {
            game.Host.Do(() => game.Resolve<SignalBus>().Fire(new PropertyLevelRequireSignal(view.Property!)));
            return game.Host.RunUntil(() => view.Face.AnchoredPosition.Y > rest + 20, 1);
        }
    }

    [Fact]
    public void A_very_sad_pet_cries_and_pauses_when_it_is_played_with()
    {
        using var game = new PetGame();
        game.Set(PropertyType.Mood, 0);
        Assert.True(game.Host.RunUntil(IsCrying, 6));

        var cheek = new Player(game).Mouth + new Vector2(90, 0);
        game.Host.Drag(cheek, cheek + new Vector2(30, 0));
        // One second lets a drop that is already falling vanish. Then 15 seconds must pass without
        // a new one, and the next 15 must bring one, so the pause lasts between about 16 and 31
        // seconds.
        game.Host.Run(1);
        Assert.False(game.Host.RunUntil(IsCrying, 15));
        Assert.True(game.Host.RunUntil(IsCrying, 15));

        bool IsCrying() => game.Pet.View!.Node.Find("drop") is not null;
    }

    [Fact]
    public void The_pet_looks_at_flies_in_preference_to_the_mouse()
    {
        using var game = new PetGame();
        game.Set(PropertyType.Washing, 0);
        // The mouse moves by one unit in each of the 120 frames, so it competes for the pet's
        // attention until the end.
        for (var i = 0; i < 120; i++)
        {
            game.Host.Game.Input.Move(Input.Mouse, new Vector2(300 + i, 900));
            game.Host.Step();
        }
        // the gaze target's depth tells what the pet looks at: the mouse is at the camera's depth, the flies are at the pet's
        Assert.InRange(game.Pet.View!.GazeTarget!.WorldPosition.Z, 0, 19);
    }

    [Fact]
    public void The_pet_stays_out_of_its_room_while_one_panel_that_it_holds_makes_way_for_another()
    {
        using var game = new PetGame();
        var (modals, pet) = (game.Resolve<QueueNavigator>(NavigatorId.RootModals), game.Home.Root.Find("Vivarok")!);
        // Both modals are queued together, so the second already waits when the first is dequeued,
        // and the queue passes straight from one to the other.
        game.Host.Do(() =>
        {
            modals.Enqueue<SettingsModal>();
            modals.Enqueue<RestoredModal>();
        });
        game.Host.Run(1);
        game.Host.Do(modals.Dequeue);
        // Looks before each single step, because the pet appearing for just one frame between the
        // modals is already a failure.
        for (var i = 0; i < 60; i++)
        {
            Assert.False(pet.IsActive, $"seen in frame {i}");
            game.Host.Step();
        }
        game.Host.Do(modals.Dequeue);
        game.Host.Run(1);
        Assert.True(pet.IsActive);
    }

    [Fact]
    public void The_bottom_panel_shows_a_low_need_in_the_alarm_colour()
    {
        using var game = new PetGame();
        var player = new Player(game);
        game.Set(PropertyType.Satiety, 0.1f);
        game.Host.Run(1);
        // The tolerance accepts a fill from 0.089 to 0.111, as the need may change a little during
        // the second that has run.
        Assert.Equal(0.1f, player.Find("Bottom panel/Satiety/Level")!.Get<Image>()!.FillAmount, 0.011f);
        Assert.Equal(Look.Alarm, player.Find("Bottom panel/Satiety/Level")!.Get<Image>()!.Color);
    }

    /// <summary>A screen that covers the home and uses the default header.</summary>
    private sealed class CoveringScreen : FadingStackScreen
    {
        public static RectNode Template() => new RectNode("CoveringScreen", new CoveringScreen(), new CanvasGroup(), new Image { Color = Look.Wall, IsTouchable = true }).Stretch();
    }
}
