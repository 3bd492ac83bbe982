using System.Diagnostics;
using System.Numerics;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.View;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Tests.Pet;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>A player without any patience in the pet's home: pulls, feeds, puts to bed and leaves, all at once.</summary>
public sealed class RandomHomeTests
{
    private const int Actions = 20_000;
    private const double MostSeconds = 8;

    [Fact]
    public void No_hurry_spoils_the_home()
    {
        var seed = Environment.GetEnvironmentVariable("NUBBIX_SEED") is { } text ? int.Parse(text) : 1;
        var isLong = Environment.GetEnvironmentVariable("NUBBIX_LONG") is not null;
        using var game = new PetGame(seed: seed, tuning: PetGame.CheapLevels);
        game.ReachLevel(3);
        var player = new HastyVisitor(game, new Random(seed));
        player.ComeHome();
        var nodes = Count(game.Host.Game.Scenes.All.Select(scene => scene.Root));

        var time = Stopwatch.StartNew();
        for (var action = 1; action <= Actions && (isLong || time.Elapsed.TotalSeconds < MostSeconds); action++)
        {
            player.Act();
            if (action % 100 == 0)
                player.ComeToRest($"seed {seed}, action {action}");
        }

        player.ComeHome();
        Assert.InRange(Count(game.Host.Game.Scenes.All.Select(scene => scene.Root)), 1, nodes);
    }

    /// <summary>What the pet wears, and what sticks to it, is its own affair; and a button has its sound from its first tap on.</summary>
    private static int Count(IEnumerable<Node> nodes) => nodes.Where(node => node.Get<VivarokView>() is null && node.Get<AudioSource>() is null).Sum(node => 1 + Count(node.Children));
}

internal sealed class HastyVisitor(PetGame game, Random random)
{
    private readonly Player _player = new(game);

    private Input Input => game.Host.Game.Input;

    public void Act()
    {
        StayAtHome();
        switch (random.Next(20))
        {
            case < 9:
                Tap(PlaceOfSomething());
                break;
            case < 12:
                game.Host.Drag(PlaceOfSomething(), random.Next(2) == 0 ? _player.Mouth : Anywhere(), random.Next(1, 8));
                break;
            case < 14:
                // a second finger comes and goes as it likes
                if (Input.Pointers.Any(pointer => pointer.Id == 1))
                    Input.Up(1, Anywhere());
                else
                    Input.Down(1, PlaceOfSomething());
                break;
            case < 16:
                game.Host.Drag(_player.Mouth + new Vector2(random.Next(-150, 150), random.Next(-100, 150)), Anywhere(), random.Next(1, 8));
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

    /// <summary>Whatever was begun ends by itself, and leaves the player free.</summary>
    public void ComeToRest(string when)
    {
        Input.ReleaseAll();
        game.Host.Run(12);
        StayAtHome();
        Assert.True(!_player.Errors.Any(), $"{when}: {_player.Errors.FirstOrDefault()}");
        Assert.False(_player.Lock.IsActive, $"{when}: the input is locked");
        Assert.Equal(1, _player.CareScreens.StackSize);
        var meals = game.Home.Container.Resolve<Meals>();
        Assert.All(game.Foods.FoodRecords, record => Assert.Equal(record.Count, meals.Left(record.Type)));
        Assert.All(game.Resolve<IWashingService>().SoapRecords, soap => Assert.True(soap is { Count: > 0, Resource: > 0 and <= 3 }));
        Assert.All(Enum.GetValues<PropertyType>(), need => Assert.InRange(game.Level(need), 0, 1));
        Assert.True(game.Machine.CurrentState is IdleState or SpeakingState || game.Machine.CurrentState is SleepState && _player.CareScreens.Current is EnergyScreen,
            $"{when}: the pet is in {game.Machine.CurrentState} on {_player.CareScreens.Current}");
    }

    /// <summary>Games, eggs and the garden take the home's place; they have tests of their own.</summary>
    private void StayAtHome()
    {
        if (game.Host.Game.Scenes.Find(HomeScene.Name) is null)
        {
            // through the door before it was shut: once the game has begun, he comes back
            Input.ReleaseAll();
            game.Host.Run(10);
            game.Host.Do(() => _ = Command.Create<ApplyMainGameState>(game.Host.Game.Container).Execute());
            Assert.True(game.Host.RunUntil(() => game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current is VivarokScreen));
            game.Host.Run(1);
        }
        foreach (var way in game.Home.Root.GetInChildren<MiniGamesButton>().ToArray())
            way.Node.IsActive = false;
    }

    public void ComeHome()
    {
        ComeToRest("at the end");
        for (var layer = 0; layer < 3; layer++)
        {
            // out of the settings, and out of the squishing
            Input.Press(Key.Back);
            game.Host.Run(1);
        }
        // who has no soap would find gifts in its place
        game.Host.Do(() => game.Resolve<IWashingService>().AddSoap(SoapType.Blue));
        _player.GoTo("Hygiene");
        _player.GoTo("Energy");
        _player.GoTo("Mood");
        // a pet that lacks nothing has neither tears nor dreams of food about it
        foreach (var need in Enum.GetValues<PropertyType>().Where(need => need != PropertyType.Hygiene))
            game.Set(need, 1);
        game.Host.Run(8);
        Assert.Null(game.Host.Game.Container.Resolve<QueueNavigator>(NavigatorId.RootModals).Current);
        Assert.IsType<MoodScreen>(_player.CareScreens.Current);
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

    /// <summary>Tweezers, dirt and the shower.</summary>
    private IEnumerable<Vector2> Tools() => game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<Collider>())
        .Where(tool => tool.IsRunning).Select(tool => game.Home.Container.Resolve<Camera>("GameplayCamera").ToScreen(tool.Node.WorldPosition));

    private Vector2 Anywhere() => new(random.Next(720), random.Next(1280));

    private Vector2 PlaceOfSomething()
    {
        var things = game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<IPointerHandler>()).OfType<Component>().Where(it => it.IsRunning && it is Button or FoodItem or SoapItem).ToArray();
        if (things.Length == 0 || random.Next(6) == 0)
            return Anywhere();
        return ((RectNode)things[random.Next(things.Length)].Node).MiddleOnScreen;
    }
}
