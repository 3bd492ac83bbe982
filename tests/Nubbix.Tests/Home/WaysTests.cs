/*
 * Walks through the ways from the home to the other screens and back, using real clicks and key
 * presses. A visit presses a control, waits until the wanted screen is current in one of three
 * navigators, closes it and waits for the mood screen. The visits share one game, so each one
 * starts from the state that the last one left. The other tests cover the link from the settings
 * to an offer and a transition that starts while another is still running.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.Vivarok;
using Nubbix.Tests.Pet;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Garden;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Offers;
using Nubbix.UI.Shop;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>Checks that every screen opens from the home with one press and closes with one press.</summary>
public sealed class WaysTests
{
    /// <summary>
    /// The flag chooses how screens are closed: true presses the Back key, false clicks a visible
    /// back button.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Every_screen_opens_and_closes_with_one_press(bool isByKey)
    {
        using var game = new PetGame();
        var player = new Player(game);
        var (screens, modals) = (game.Resolve<StackNavigator>(NavigatorId.RootScreens), game.Resolve<QueueNavigator>(NavigatorId.RootModals));

        Visit<MiniGamesScreen>(() => player.Click("Side panel/MiniGames"));
        Visit<GardenScreen>(() => player.Click("Side panel/Garden"));
        Visit<CustomizationChestsSliderScreen>(() => player.Click("Bottom panel/Wardrobe"));
        Visit<ShopScreen>(() => game.Host.Click(game.Resolve<Header>().LootBoxAmountPanel.RectTransform.MiddleOnScreen));
        Visit<MiniGamesScreen>(() => player.Click("Mood/Ways/Games"));
        Visit<CustomizationScreen>(() => player.Click("Mood/Ways/Style"));
        // The garden is opened from the satiety screen here, but Visit still expects to end on the
        // mood screen, because IsHome accepts nothing else.
        player.GoTo("Satiety");
        Visit<GardenScreen>(() => player.Click("Screens/Satiety/Garden"));
        // Settings, Shop, Tasks and EggRoom are pressed after this expansion, while MiniGames and
        // Garden were pressed without it. The second of waiting lets the panel settle before the
        // next click.
        player.Click("Side panel/Expand");
        game.Host.Run(1);
        Visit<SettingsModal>(() => player.Click("Side panel/Settings"));
        Visit<ShopScreen>(() => player.Click("Side panel/Shop"));
        Visit<TasksScreen>(() => player.Click("Side panel/Tasks"));
        Visit<EggRoomScreen>(() => player.Click("Side panel/EggRoom"));
        Visit<TasksScreen>(() => game.Host.Click(game.Resolve<Header>().TasksButton.Button.MiddleOnScreen));
        Visit<SquishingScreen>(() => player.Click("Mood/Squish"));
        Visit<SatietyScreen>(() => player.Click("Bottom panel/Satiety"));
        Visit<EnergyScreen>(() => player.Click("Bottom panel/Energy"));

        void Visit<T>(Action press)
        {
            // The type argument is both the condition to wait for and the name in the failure
            // message, so a broken way can be told from the others in this long test.
            press();
            Assert.True(game.Host.RunUntil(IsThere<T>), $"no way to {typeof(T).Name}");
            // The screen gets two seconds to finish appearing, because a screen can be current
            // before its back button can be pressed.
            game.Host.Run(2);
            if (isByKey)
                game.Host.Game.Input.Press(Key.Back);
            else
                game.Host.Click(CloseButton());
            Assert.True(game.Host.RunUntil(IsHome), $"no way back from {typeof(T).Name}");
            game.Host.Run(1);
        }

        // Several back buttons can be running at once, for example in scenes below the current
        // one. A button's centre counts only if a hit test there ends on a back button or inside
        // one, which rules out places covered by something else. Last takes the latest match in
        // scene order and throws if there is none.
        Vector2 CloseButton() => game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<BackButton>()).Where(button => button.IsRunning).Select(button => button.Rect.MiddleOnScreen)
            .Last(place => game.Resolve<Canvases>().Hit(place)?.GetInParents<BackButton>() is not null);

        // the care screens exist only while the home scene is loaded
        StackScreen? CareScreen() => screens.Current is VivarokScreen && game.Host.Game.Scenes.Find(HomeScene.Name) is not null ? player.CareScreens.Current : null;
        // A modal, a root screen and a care screen are all accepted, so Visit needs no knowledge
        // of which navigator owns the screen.
        bool IsThere<T>() => modals.Current is T || screens.Current is T || CareScreen() is T;
        // An open modal means that the home is not reached yet, even if the mood screen is current
        // below it.
        bool IsHome() => modals.Current is null && CareScreen() is MoodScreen;
    }

    [Fact]
    public void With_adverts_on_the_settings_link_to_the_no_ads_offer()
    {
        using var game = new PetGame(hasAdverts: true);
        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        game.Host.Do(() => modals.Enqueue<SettingsModal>());
        game.Host.Run(1);
        game.Host.Click(((RectNode)modals.Current!.Node.Find("No adverts")!).MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => modals.Current is NoAdsFullscreenModal));
        game.Host.Run(1);
        game.Host.Game.Input.Press(Key.Back);
        // One press of Back must leave the modal queue empty, so the settings may not come back
        // after the offer.
        Assert.True(game.Host.RunUntil(() => modals.Current is null));
    }

    /// <summary>On the way from the wardrobe to the egg room, the home scene is active for a moment. That must not cancel the transition to the egg room.</summary>
    [Fact]
    public void The_egg_room_opens_while_the_wardrobe_is_still_fading_out()
    {
        using var game = new PetGame();
        var player = new Player(game);
        // The pause after Back grows from 1 to 11 frames, about 0.02 to 0.18 seconds, so that the
        // command arrives at different moments of the fade.
        for (var frames = 1; frames < 12; frames++)
        {
            player.Click("Bottom panel/Wardrobe");
            game.Host.Run(1);
            game.Host.Game.Input.Press(Key.Back);
            game.Host.Run(frames / 60.0);
            game.Host.Do(() => Command.Launch<GoToEggRoom>(game.Host.Game.Container));
            game.Host.Run(2);
            Assert.IsType<EggRoomScreen>(game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current);
            // The egg room being current is not enough: the home scene must also be unloaded, or
            // the two transitions have got mixed up.
            Assert.Null(game.Host.Game.Scenes.Find(HomeScene.Name));
            // The next pass clicks a button of the bottom panel, so it has to begin at home again.
            player.ComeHome();
            game.Host.Run(1);
        }
    }
}
