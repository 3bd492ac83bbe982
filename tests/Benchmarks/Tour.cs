/*
 * Drives a real game window through a list of named visits and records the highest working set
 * seen on the way. A caller passes a visit from Places to MostMemoryDuring, which resets the peak,
 * runs the visit and returns the new peak. The visits change the game through Do and let time pass
 * through Run and RunUntil, which both advance frames with Step, where the memory is sampled.
 * Visits share one window and run one after another, so each has to leave the game at home for the
 * next.
 */
using Corvadel.Navigation.Queue;
using Corvadel.Navigation.Stack;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Ads;
using Nubbix.UI;
using Nubbix.UI.Customization;
using Nubbix.UI.Filming;
using Nubbix.UI.Garden;
using Nubbix.UI.LevelMap;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Offers;
using Nubbix.UI.Shop;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;
using Nubbix.Utils;

namespace Benchmarks;

/// <summary>Visits the game's main screens and scenes, returning home after each, and tracks memory use.</summary>
internal sealed class Tour : IDisposable
{
    /// <summary>
    /// Game seconds per step. The frames are coarse so that a long tour needs few of them.
    /// </summary>
    private const float Frame = 0.2f;
    /// <summary>
    /// At 0.2 seconds per frame, a wait may last 600 game seconds before it counts as stuck.
    /// </summary>
    private const int MostFrames = 3000;

    private readonly WindowHost _window = new(new AppScene { StartsAfterLessons = true });
    private long _most;
    private int _visits;

    public Tour()
    {
        GameRows.Begin(_window.Game, Step);
        Run(2);
        // apply the queued rewards without their screen, which would cover the map
        Do(Game.Resolve<ILevelsRewardsService>().ApplyRewardConfigQueue);
    }

    /// <summary>
    /// The list is built anew on each access. Mini-games join it by themselves once a scene is
    /// registered under the name of their enum value.
    /// </summary>
    public IEnumerable<(string Name, Action Visit)> Places =>
    [
        ("care", Care), ("map", Map), ("wardrobe", Wardrobe), ("shop", Look<ShopScreen>), ("offers", Offers), ("videos", Videos),
        ("garden", () => Travel(Command.Create<GoToGarden>(Game))), ("eggs", () => Travel(Command.Create<GoToEggRoom>(Game))), ("film", Film),
        ("tasks", Look<TasksScreen>), ("list of games", Look<MiniGamesScreen>),
        .. from type in Enum.GetValues<MiniGameType>()
           where _window.Game.Scenes.IsRegistered(type.ToString())
           select (type.ToString(), (Action)(() => Travel(Command.Create<MiniGameLoadCommand>(Game).WithParams(new(type, IgnoreEnergy: true))))),
    ];

    private Container Game => _window.Game.Container;
    private StackNavigator Screens => Game.Resolve<StackNavigator>(NavigatorId.RootScreens);

    /// <summary>Runs "visit" and returns the peak working set in bytes, sampled after every frame.</summary>
    public long MostMemoryDuring(Action visit)
    {
        // The peak belongs to one visit, so it restarts here. The two seconds after the visit
        // still count, which catches memory used while the game settles at home.
        _most = 0;
        visit();
        Run(2);
        return _most;
    }

    public void Dispose() => _window.Dispose();

    private void Care()
    {
        foreach (var need in new[] { ContextType.Satiety, ContextType.Hygiene, ContextType.Energy, ContextType.Mood })
        {
            Do(() => _ = _window.Game.Scenes.Find(HomeScene.Name)!.Container.Resolve<ContextControlSystem>().ActivateSpecificContext(need, byUi: true));
            Run(3);
        }
    }

    private void Map()
    {
        var map = Push<LevelMapScreen>();
        map.StaysOpen = true;
        // Scrolling waits until the view's colour is fully white, so the map is measured in its
        // final look.
        RunUntil(() => map.View.Color == Color.White);
        Scroll(map.Scroll);
        Do(Screens.Pop);
    }

    /// <summary>Browses the wardrobe and puts on a different look on each visit.</summary>
    private void Wardrobe()
    {
        // The counter grows with each visit and wraps around: with 3 looks, visits 0 to 4 wear
        // looks 0, 1, 2, 0, 1.
        var (wardrobe, look) = (Game.Resolve<ICustomizationService>(), WardrobeStock.All.Looks[_visits++ % WardrobeStock.All.Looks.Count]);
        Push<CustomizationChestsSliderScreen>();
        Run(2);
        Push<CustomizationScreen>();
        Run(2);
        foreach (var slot in new[] { CustomizationType.Body, CustomizationType.Eyes, CustomizationType.Brows, CustomizationType.Nose, CustomizationType.Hat })
        {
            Push<CustomizationItemsScreen>(scope => scope.Value(slot));
            Run(1);
            Do(Screens.Pop);
            Run(0.5);
        }
        // Items are unlocked before the look is selected, so the visit doesn't depend on what the
        // player owns.
        Do(() =>
        {
            foreach (var item in look.Items)
                wardrobe.ForceUnlock(item, isNewItem: false);
            wardrobe.SelectChest(look);
        });
        Run(2);
        Do(Game.Resolve<Places>().GoBack);
    }

    private void Look<T>() where T : StackScreen
    {
        var screen = Push<T>();
        Run(1);
        // Screens without a scroll list are just shown for a second and closed.
        if (screen.Node.GetInChildren<ScrollList>().FirstOrDefault() is { } list)
            Scroll(list);
        Do(Screens.Pop);
    }

    private void Offers()
    {
        var offers = Game.Resolve<StackNavigator>(NavigatorId.RootOffers);
        foreach (var type in new[] { OfferType.Subscription, OfferType.MegaPack, OfferType.Limited, OfferType.Food, OfferType.Soap, OfferType.GardenTools })
        {
            Do(() => Game.Resolve<OfferPresenterFactory>().GetScreenFor(type, new Placement(OfferPlacement.GiftButton)));
            Run(2);
            Do(() => offers.CreateCloseRequest(offers.Current));
            Run(1);
        }
    }

    private void Videos()
    {
        for (var video = 0; video < 2; video++)
        {
            Task<bool> watched = null!;
            // The task is assigned inside Do, so this relies on Do running its action before it
            // returns. Push does the same with its screen.
            Do(() => watched = Game.Resolve<IAdsMonetizationService>().TryShowRewarded("foodBox"));
            RunUntil(() => watched.IsCompleted);
            // The task has completed by now, so Result doesn't block. A refused video stops the
            // tour, because the measurement would otherwise miss its memory.
            if (!watched.Result)
                throw new InvalidOperationException("No video was shown");
            Run(2);
        }
    }

    private void Film()
    {
        var mirror = Push<VideoRecordingScreen>();
        RunUntil(() => mirror.IsReady);
        // The record button is clicked twice, with five seconds between start and stop, and then
        // the recording is accepted. The last wait is 0, which runs no frame, because RunUntil
        // below waits for the playback screen.
        foreach (var (button, seconds) in new[] { (mirror.RecButton.Rect, 5), (mirror.RecButton.Rect, 1), (mirror.AcceptButton, 0) })
        {
            Run(1);
            Do(button.Get<Button>()!.Click);
            Run(seconds);
        }
        RunUntil(() => Screens.Current is VideoPlaybackScreen);
        Run(1);
        Do(((VideoPlaybackScreen)Screens.Current!).PlayButton.Node.Get<Button>()!.Click);
        Run(3);
        Do(Game.Resolve<Places>().GoBack);
        RunUntil(() => _window.Game.Scenes.Find(HomeScene.Name) is not null);
    }

    private void Travel(Command way)
    {
        // Go receives Step as its way to advance frames, so memory is also sampled during the
        // journey there and back.
        GameRows.Go(way, _window.Game, Step);
        _window.Click(Camera.Screen / 2);
        Run(2);
        GameRows.Go(Command.Create<ApplyMainGameState>(Game), _window.Game, Step);
    }

    private void Scroll(ScrollList list)
    {
        // 1/16 is exact in binary, so the sum reaches exactly 1 and the list stops at 17
        // positions, both ends included.
        for (var part = 0f; part <= 1; part += 1 / 16f)
        {
            Do(() => list.Part = new(0, part));
            Step();
        }
    }

    private T Push<T>(Action<Container>? decorator = null) where T : StackScreen
    {
        T screen = null!;
        Do(() => screen = Screens.Push<T>(decorator));
        return screen;
    }

    private void Do(Action action) => _window.Game.Do(action);

    private void Run(double seconds)
    {
        // Rounds up to whole frames: 0.5 seconds take 3 steps (0.5, 0.3 and 0.1 left), and 0
        // seconds take none.
        for (var left = seconds; left > 0; left -= Frame)
            Step();
    }

    private void RunUntil(Func<bool> condition)
    {
        // The condition is checked before each step, so one that already holds costs no frame.
        for (var frame = 0; !condition(); frame++)
        {
            if (frame == MostFrames)
                throw new InvalidOperationException($"The tour is stuck at {Screens.Current}");
            Step();
        }
    }

    private void Step()
    {
        _window.Step(Frame);
        _most = Math.Max(_most, Environment.WorkingSet);
    }
}
