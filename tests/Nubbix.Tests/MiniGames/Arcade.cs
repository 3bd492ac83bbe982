using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.MiniGames;

/// <summary>The whole game with a mini game in it, and somebody who plays it with the mouse.</summary>
internal sealed class Arcade : IDisposable
{
    /// <summary>With one of the game's own, or else with the smallest one in the snake's place.</summary>
    public Arcade(MiniGameType? game = null, Action<Container>? change = null, string? folder = null, params (string Key, string Json)[] tuning)
    {
        Type = game ?? MiniGameType.Snake;
        Game = new PetGame(folder, change: container =>
        {
            if (game is null)
                container.AddMiniGame(Type, "Ball", () => new BallScene());
            change?.Invoke(container);
        }, tuning: tuning);
        Player = new Player(Game);
    }

    public MiniGameType Type { get; }

    public PetGame Game { get; }
    public Player Player { get; }
    public HeadlessHost Host => Game.Host;
    public StackNavigator Screens => Game.Resolve<StackNavigator>(NavigatorId.RootScreens);
    public StackNavigator Offers => Game.Resolve<StackNavigator>(NavigatorId.RootOffers);
    public QueueNavigator Modals => Game.Resolve<QueueNavigator>(NavigatorId.RootModals);

    public Scene? Scene => Host.Game.Scenes.Find(Type.ToString());
    public IMiniGameManager Play => Resolve<IMiniGameManager>();
    public int Score => Resolve<IMiniGameProgressManager>().GetScore();
    public bool IsHome => Game.Home is not null && Screens.Current is VivarokScreen && !IsLoading;

    public bool IsPlaying => Scene is not null && Screens.Current is null && !IsLoading;

    private bool IsLoading => Game.Resolve<QueueNavigator>(NavigatorId.RootLoader).Current is not null;

    public T Resolve<T>() => Scene!.Container.Resolve<T>();

    /// <summary>From the pet to the games and into the one that is there.</summary>
    public void Enter()
    {
        Host.Run(1);
        Click(Player.Find("Side panel/MiniGames")!);
        Host.Run(1);
        Click(Screens.Current!.Node.Find("Games")!.Find(Type.ToString())!);
        Assert.True(Host.RunUntil(() => IsPlaying), "the game doesn't open");
    }

    /// <summary>Into the game at once, if the pet isn't too tired.</summary>
    public void Load()
    {
        Host.Do(() => Command.Create<MiniGameLoadCommand>(Host.Game.Container).WithParams(new(Type)).Execute());
        Host.RunUntil(() => IsPlaying || Modals.Current is not null || Offers.Current is not null);
    }

    /// <summary>Keeps the ball up until it has been hit so often.</summary>
    public void Hit(int times)
    {
        var goal = Score + times;
        Assert.True(Host.RunUntil(() => Bounce() && Score >= goal, 10 + 2 * times), $"only {Score} of {goal} points");
    }

    private bool Bounce()
    {
        var ball = Resolve<Body>();
        if (ball.Velocity.Y <= 0)
            Host.Click(Resolve<Camera>().ToScreen(ball.Node.WorldPosition));
        return true;
    }

    public void Lose() => Assert.True(Host.RunUntil(() => Modals.Current is MinigameCompleteModal), "the player doesn't lose");

    public void Exit() => Click(Scene!.Root.Find("Play")!.Find("Exit")!);

    /// <summary>Taps a button of the modal or screen on top when it stands still, and lets what follows come to rest. A gift that comes between is taken.</summary>
    public void Answer(string button)
    {
        BaseScreen? Top() => Modals.Current ?? Offers.Current ?? (BaseScreen?)Screens.Current;
        Node? Find() => Top()?.Node.GetInChildren<Button>().Select(found => found.Node).FirstOrDefault(node => node.Name == button);
        Assert.True(Host.RunUntil(() => !Game.TakeGift() && Find() is not null, mostSeconds: 10), $"{Top()} has no button \"{button}\"");
        Host.Run(0.6);
        Click(Find()!);
        Host.Run(1.5);
    }

    /// <summary>From the result to a new play, with a pet that isn't tired.</summary>
    public void PlayAgain()
    {
        Assert.True(Host.RunUntil(() => Screens.Current is not null), "the play has no end");
        Game.Set(PropertyType.Energy, 1);
        Answer("Again");
        TakeGifts();
        Assert.True(Host.RunUntil(() => IsPlaying && Score == 0), "no new play");
    }

    public void TakeGifts() => Game.TakeGifts();
    public void Click(Node node) => Host.Click(((RectNode)node).MiddleOnScreen);

    public void Dispose() => Game.Dispose();
}
