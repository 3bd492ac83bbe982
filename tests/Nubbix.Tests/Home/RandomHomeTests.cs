using System.Numerics;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Ads;
using Nubbix.Tests.Adverts;
using Nubbix.Tests.Pet;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Garden;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>Monkey test of the home: random, overlapping input that squishes, feeds, plays, opens eggs and changes screens.</summary>
public sealed class RandomHomeTests
{
    /// <summary>Number of actions between checks that the player can still return home.</summary>
    private const int ActionsPerCheck = 100;

    /// <summary>Runs with the default settings, with an advert at every opportunity, and with tabs.</summary>
    [Theory]
    [InlineData(false, false, 20_000, 400)]
    [InlineData(true, false, 10_000, 200)]
    [InlineData(false, true, 10_000, 200)]
    public void Random_input_never_breaks_the_home(bool hasAdverts, bool hasTabs, int longRun, int shortRun)
    {
        var seed = RandomRun.Seed;
        using var game = hasAdverts ? AdvertsTests.Practice([.. AdvertsTests.AtEveryChance, PetGame.CheapLevels], seed: seed) : new PetGame(seed: seed, hasTabs: hasTabs, hasSurprises: true, tuning: PetGame.CheapLevels);
        game.ReachLevel(3);
        var player = new RandomHomePlayer(game, new Random(seed));
        // load the bathroom before counting nodes, as it stays loaded
        new Player(game).GoTo("Hygiene");
        player.SettleAndCheck("at first");
        var nodes = Count(game.Host.Game.Scenes.All.Select(scene => scene.Root));

        // a long run goes on until it has been everywhere; at last with an unfolded side panel, which leads to places that are hard to reach by chance
        Type[] places = RandomRun.IsLong && !hasAdverts ? [typeof(MiniGamesScreen), typeof(MiniGameRewardScreen), typeof(CustomizationChestsSliderScreen), typeof(EggRoomScreen), typeof(GardenScreen)] : [];
        var length = RandomRun.IsLong ? longRun : shortRun;
        for (var actions = 0; actions < length || places.Except(player.Seen).Any() && actions < 3 * length;)
        {
            for (var i = 0; i < ActionsPerCheck; i++, actions++)
                player.Act();
            player.SettleAndCheck($"seed {seed}, action {actions}");
            if (actions >= length)
                game.Host.Do(game.Home.Container.Resolve<SideButtonsPanel>().Open);
        }

        // with adverts off, no interstitial may have been shown
        Assert.DoesNotContain(AdFormat.Interstitial, game.Resolve<IAdNetwork>() is InstantNetwork network ? network.Shown : []);
        Assert.Empty(places.Except(player.Seen));
        Assert.InRange(Count(game.Host.Game.Scenes.All.Select(scene => scene.Root)), 1, nodes);
    }

    /// <summary>Opens and closes the care screens faster than they load.</summary>
    [Fact]
    public void Quick_changes_of_activity_break_nothing()
    {
        var seed = RandomRun.Seed;
        using var game = new PetGame(seed: seed);
        var player = new RandomHomePlayer(game, new Random(seed));
        for (var action = 1; action <= (RandomRun.IsLong ? 20_000 : 1500); action++)
        {
            player.ChangeActivity();
            if (action % ActionsPerCheck == 0)
                player.SettleAndCheck($"seed {seed}, action {action}");
        }
    }

    /// <summary>Counts nodes, except the pet's view (clothes and dirt vary) and audio sources (created on a button's first click).</summary>
    private static int Count(IEnumerable<Node> nodes) => nodes.Where(node => node.Get<VivarokView>() is null && node.Get<AudioSource>() is null).Sum(node => 1 + Count(node.Children));
}

internal sealed class RandomHomePlayer(PetGame game, Random random)
{
    private static readonly string[] CareButtons = ["Mood", "Satiety", "Hygiene", "Energy", "Clean", "Wash", "Close"];

    private readonly Player _player = new(game);
    private string? _layout;

    /// <summary>Types of all screens visited so far.</summary>
    public HashSet<Type> Seen { get; } = [];

    private Input Input => game.Host.Game.Input;
    private bool IsWithPet => game.Host.Game.Scenes.Find(HomeScene.Name) is not null;

    public void Act()
    {
        RecordScreens();
        switch (random.Next(20))
        {
            case < 9:
                Tap(PlaceOfSomething());
                break;
            case < 12:
                game.Host.Drag(PlaceOfSomething(), random.Next(2) == 0 ? Pet() : Anywhere(), random.Next(1, 8));
                break;
            case < 14:
                // a second finger presses and releases independently
                if (Input.Pointers.Any(pointer => pointer.Id == 1))
                    Input.Up(1, Anywhere());
                else
                    Input.Down(1, PlaceOfSomething());
                break;
            case < 16:
                game.Host.Drag(Pet() + new Vector2(random.Next(-150, 150), random.Next(-100, 150)), Anywhere(), random.Next(1, 8));
                break;
            case 16 when Tools().ToArray() is { Length: > 0 } tools:
                game.Host.Drag(tools[random.Next(tools.Length)], Anywhere(), random.Next(1, 20));
                break;
            case 16:
                Input.Press(Key.Back);
                break;
            case 17:
                Input.Down(Input.Mouse, PlaceOfSomething());
                game.Host.Step();
                game.Host.Game.SetFocus(false);
                game.Host.Game.SetFocus(true);
                break;
            default:
                game.Host.Run(random.NextDouble());
                break;
        }
        game.Host.Run(random.Next(8) / 60.0);
    }

    /// <summary>Clicks a button that opens or closes a care screen, presses Escape or waits.</summary>
    public void ChangeActivity()
    {
        var buttons = Running<Button>().Where(button => button.CanBeClicked && CareButtons.Contains(button.Node.Name)).ToArray();
        switch (random.Next(10))
        {
            case < 7 when buttons.Length > 0:
                game.Host.Click(buttons[random.Next(buttons.Length)].Rect.MiddleOnScreen);
                break;
            case < 9:
                Input.Press(Key.Back);
                break;
            default:
                game.Host.Run(random.NextDouble());
                break;
        }
        game.Host.Run(random.Next(random.Next(3) == 0 ? 30 : 3) / 60.0);
    }

    private void RecordScreens()
    {
        foreach (var screen in (BaseScreen?[])[game.Resolve<StackNavigator>(NavigatorId.RootScreens).Front, game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current])
        {
            if (screen is not null)
                Seen.Add(screen.GetType());
        }
    }

    /// <summary>Releases all input and waits, then asserts that the state is consistent and the player can return home.</summary>
    public void SettleAndCheck(string when)
    {
        Input.ReleaseAll();
        game.Host.Run(12, frame: 0.05f);
        Assert.True(!_player.Errors.Any(), $"{when}: {_player.Errors.FirstOrDefault()}");
        Assert.False(_player.Lock.IsActive, $"{when}: the input is locked");
        var closed = game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<BaseScreen>(withInactive: true)).FirstOrDefault(screen => screen is { IsOpen: false, IsPoolable: false });
        // the wardrobe stays visible behind the advert that its closing shows
        var isAdvertShown = game.Resolve<QueueNavigator>(NavigatorId.RootAdverts).Current is not null;
        Assert.True(closed is null || isAdvertShown, $"{when}: {closed} is closed but still there");
        _player.ComeHome();
        Assert.Equal(1, _player.CareScreens.StackSize);
        var meals = game.Home.Container.Resolve<Meals>();
        Assert.All(game.Foods.FoodRecords, record => Assert.Equal(record.Count, meals.Left(record.Type)));
        Assert.All(game.Resolve<IWashingService>().SoapRecords, soap => Assert.True(soap is { Count: > 0, Resource: > 0 and <= 3 }));
        Assert.All(Enum.GetValues<PropertyType>(), need => Assert.InRange(game.Level(need), 0, 1));
        // fill all needs, so that no tear or thought nodes remain
        foreach (var need in Enum.GetValues<PropertyType>().Where(need => need != PropertyType.Hygiene))
            game.Set(need, 1);
        game.Host.Run(8, frame: 0.05f);
        Assert.True(game.Machine.CurrentState is IdleState or SpeakingState or ListeningState, $"{when}: the pet is in {game.Machine.CurrentState}");
        _layout ??= Layout();
        Assert.True(_layout == Layout(), $"{when}: {_layout} became {Layout()}");
    }

    /// <summary>What each screen may change while it is open and must restore: camera, room and panels.</summary>
    private string Layout()
    {
        var (camera, room) = (game.Home.Container.Resolve<Camera>("GameplayCamera"), game.Home.Root.Find("Bathroom"));
        return $"camera {camera.Node.WorldPosition:F1} {camera.Size:F1}, bathroom {room is { IsActive: true }}, side panel {_player.PlaceOf("Side panel").X:F0}, bottom panel {_player.PlaceOf("Bottom panel").Y:F0}, arrow {_player.PlaceOf("Arrows/right"):F0}";
    }

    private void Tap(Vector2 place)
    {
        for (var tap = random.Next(1, 4); tap > 0; tap--)
        {
            Input.Down(Input.Mouse, place);
            Input.Up(Input.Mouse, place);
        }
        game.Host.Run(0.06);
    }

    private IEnumerable<T> Running<T>() where T : class => game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<T>()).Where(it => it is Component { IsRunning: true });

    private Vector2 Pet() => IsWithPet ? _player.Mouth : Anywhere();

    /// <summary>Screen positions of the colliders: tweezers, dirt and shower.</summary>
    private IEnumerable<Vector2> Tools() => !IsWithPet ? [] : game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<Collider>())
        .Where(tool => tool.IsRunning).Select(tool => game.Home.Container.Resolve<Camera>("GameplayCamera").ToScreen(tool.Node.WorldPosition));

    private Vector2 Anywhere() => new(random.Next(720), random.Next(1280));

    private Vector2 PlaceOfSomething()
    {
        var things = Running<IPointerHandler>().OfType<Component>().Where(it => it is Button or FoodItem or SoapItem).ToArray();
        if (things.Length == 0 || random.Next(6) == 0)
            return Anywhere();
        return things[random.Next(things.Length)].Rect.MiddleOnScreen;
    }
}
