/*
 * Runs the whole app to the home scene, then plays with, feeds and puts to sleep the pet through
 * mouse input. The constructor does the start-up, so each test begins with a new window and a
 * settled home scene. Click and Pull find their targets through Place or fixed points and let
 * frames pass, after which the tests compare the pet's current state with the expected type. The
 * waits are tuned to the animations, so changing a duration can make a test look at the wrong
 * state.
 */
using System.Numerics;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Play.Gallery;
using Nubbix.UI.Vivarok;

namespace Nubbix.Play.Home;

/// <summary>Cares for the pet with the mouse in a real window, and saves a screenshot of every screen.</summary>
[Collection(OneAtATime.Windows)]
public sealed class HomeTests : IDisposable
{
    private static readonly Vector2 TopRight = new(662, 1206);
    private static readonly Vector2 Cheek = new(480, 460);
    private static readonly Vector2 Mouth = new(360, 430);

    private readonly WindowHost _host = new(new AppScene { StartsAfterLessons = true });

    public HomeTests()
    {
        // Gives the scene up to 200 frames of 0.05, ten seconds of game time, then three more
        // seconds to settle.
        for (var i = 0; i < 200 && _host.Game.Scenes.Find(HomeScene.Name) is null; i++)
            _host.Step(0.05f);
        _host.Run(3, frame: 0.1f);
    }

    private Scene Home => _host.Game.Scenes.Find(HomeScene.Name)!;
    /// <summary>
    /// Looked up anew on each use, because the state object changes as the pet does.
    /// </summary>
    private AbstractState Pet => Home.Container.Resolve<VivarokInstance>().StateMachine!.CurrentState!;
    private IFoodService Foods => _host.Game.Container.Resolve<IFoodService>();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_pet_plays()
    {
        Album.Keep(_host, "home");
        Click("Side panel/Settings");
        Album.Keep(_host, "home-settings");
        _host.Game.Input.Press(Key.Back);
        _host.Run(1, frame: 0.1f);

        Click("Squish");
        Pull(Cheek, Cheek + new Vector2(120, 40));
        Album.Keep(_host, "home-squish");
        // Pull leaves the mouse button down, so the state is checked during the squish and the
        // release follows.
        Assert.IsType<BodyInteractionState>(Pet);
        _host.Release(Cheek + new Vector2(120, 40));
        _host.Click(TopRight);
        _host.Run(1, frame: 0.1f);
        Assert.IsNotType<BodyInteractionState>(Pet);
        Assert.NotNull(Home.Root.GetInChildren<MoodScreen>().SingleOrDefault());
    }

    [Fact]
    public void The_pet_eats()
    {
        var burgers = Foods.GetFoodRecordByType(FoodType.Burger).Count;
        Click("Bottom panel/Satiety");
        Album.Keep(_host, "home-feed");
        Pull(Place("Burger"), new Vector2(300, 340));
        Album.Keep(_host, "home-feed-drag");
        // The burger is first held away from the mouth for a photo. The step after the move lets
        // the game notice the new position before the release.
        _host.Move(Mouth);
        _host.Step();
        _host.Release(Mouth);
        _host.Run(1.2, frame: 0.1f);
        Album.Keep(_host, "home-feed-chew");
        Assert.IsType<EatingState>(Pet);
        _host.Run(2, frame: 0.1f);
        Album.Keep(_host, "home-feed-happy");
        Assert.Equal(burgers - 1, Foods.GetFoodRecordByType(FoodType.Burger).Count);

        // Removes food by the type of the first record until no records are left, so the empty
        // shelf can be shown whatever the pet began with.
        _host.Game.Do(() =>
        {
            while (Foods.GetFoodRecordsCount() > 0)
                Foods.RemoveFood(Foods.GetFoodRecordByIndex(0).Type);
        });
        // Going to another panel and back opens the feeding panel afresh with no food.
        Click("Bottom panel/Mood");
        Click("Bottom panel/Satiety");
        Album.Keep(_host, "home-feed-empty");
        // The long wait covers the whole delivery before the food is counted.
        Click("Food box", seconds: 14);
        Album.Keep(_host, "home-feed-given");
        Assert.NotEqual(0, Foods.GetFoodRecordsCount());
    }

    [Fact]
    public void The_pet_sleeps()
    {
        Click("Bottom panel/Energy");
        Album.Keep(_host, "home-sleep-evening");
        Click("Light", seconds: 2);
        Album.Keep(_host, "home-sleep-night");
        Assert.IsType<SleepState>(Pet);
        Click("Skip", seconds: 2);
        Album.Keep(_host, "home-sleep-rewind");
        _host.Run(3, frame: 0.1f);
        Album.Keep(_host, "home-sleep-morning");
        Assert.IsType<IdleState>(Pet);
    }

    private void Click(string name, double seconds = 1)
    {
        _host.Click(Place(name));
        _host.Run(seconds, frame: 0.1f);
    }

    /// <summary>Presses and drags over several frames without releasing.</summary>
    private void Pull(Vector2 from, Vector2 to)
    {
        _host.Press(from);
        _host.Step();
        // Moves in ten equal steps, one per frame, as a hand would: a pull by (120, 40) advances
        // by (12, 4) each time.
        for (var i = 1; i <= 10; i++)
        {
            _host.Move(Vector2.Lerp(from, to, i / 10f));
            _host.Step();
        }
        _host.Run(0.5, frame: 0.05f);
    }

    private Vector2 Place(string path)
    {
        // The search begins at "Care", so equal names elsewhere in the scene don't matter. Corner
        // plus half the size is the middle of the node wherever its pivot lies, and the nearest
        // canvas above turns it into a screen point.
        var node = (RectNode)path.Split('/').Aggregate(Home.Root.Find("Care")!, (at, name) => at.Find(name)!);
        return node.GetInParents<Canvas>()!.ToScreen(node.ToWorld(new Vector3(node.Corner + node.Size / 2, 0)));
    }
}
