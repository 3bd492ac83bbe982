using System.Numerics;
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

/// <summary>Everything that there is can be reached from the pet, and left again, with one press each.</summary>
public sealed class WaysTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void One_press_leads_there_and_one_leads_back(bool isByKey)
    {
        using var game = new PetGame(tuning: PetGame.CheapLevels);
        game.ReachLevel(3);
        var player = new Player(game);
        var (screens, modals) = (game.Resolve<StackNavigator>(NavigatorId.RootScreens), game.Resolve<QueueNavigator>(NavigatorId.RootModals));

        Visit<MiniGamesScreen>(() => player.Click("Side panel/MiniGames"));
        Visit<GardenScreen>(() => player.Click("Side panel/Garden"));
        Visit<CustomizationChestsSliderScreen>(() => player.Click("Bottom panel/Wardrobe"));
        Visit<EggRoomScreen>(() => game.Host.Click(game.Resolve<Header>().LootBoxAmountPanel.RectTransform.MiddleOnScreen));
        Visit<MiniGamesScreen>(() => player.Click("Mood/Ways/Games"));
        Visit<CustomizationChestsSliderScreen>(() => player.Click("Mood/Ways/Wardrobe"));
        player.GoTo("Satiety");
        Visit<GardenScreen>(() => player.Click("Screens/Satiety/Garden"));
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
            press();
            Assert.True(game.Host.RunUntil(IsThere<T>), $"no way to {typeof(T).Name}");
            game.Host.Run(2);
            if (isByKey)
                game.Host.Game.Input.Press(Key.Back);
            else
                game.Host.Click(CloseButton());
            Assert.True(game.Host.RunUntil(IsHome), $"no way back from {typeof(T).Name}");
            game.Host.Run(1);
        }

        Vector2 CloseButton() => game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<BackButton>()).Where(button => button.IsRunning).Select(button => button.Rect.MiddleOnScreen)
            .Last(place => game.Resolve<Canvases>().Hit(place)?.GetInParents<BackButton>() is not null);

        // the home may be gone, as the care screens then are
        StackScreen? CareScreen() => screens.Current is VivarokScreen && game.Host.Game.Scenes.Find(HomeScene.Name) is not null ? player.CareScreens.Current : null;
        bool IsThere<T>() => modals.Current is T || screens.Current is T || CareScreen() is T;
        bool IsHome() => modals.Current is null && CareScreen() is MoodScreen;
    }

    [Fact]
    public void Where_adverts_come_the_settings_lead_to_an_offer_without_them()
    {
        using var game = new PetGame(hasAdverts: true);
        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        game.Host.Do(() => modals.Enqueue<SettingsModal>());
        game.Host.Run(1);
        game.Host.Click(((RectNode)modals.Current!.Node.Find("No adverts")!).MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => modals.Current is NoAdsFullscreenModal));
        game.Host.Run(1);
        game.Host.Game.Input.Press(Key.Back);
        Assert.True(game.Host.RunUntil(() => modals.Current is null));
    }

    /// <summary>The home, which comes into view for a moment, doesn't call him back.</summary>
    [Fact]
    public void Whoever_goes_on_while_the_wardrobe_still_fades_arrives()
    {
        using var game = new PetGame();
        var player = new Player(game);
        for (var frames = 1; frames < 12; frames++)
        {
            player.Click("Bottom panel/Wardrobe");
            game.Host.Run(1);
            game.Host.Game.Input.Press(Key.Back);
            game.Host.Run(frames / 60.0);
            game.Host.Click(game.Resolve<Header>().LootBoxAmountPanel.RectTransform.MiddleOnScreen);
            game.Host.Run(2);
            Assert.IsType<EggRoomScreen>(game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current);
            Assert.Null(game.Host.Game.Scenes.Find(HomeScene.Name));
            player.ComeHome();
            game.Host.Run(1);
        }
    }
}
