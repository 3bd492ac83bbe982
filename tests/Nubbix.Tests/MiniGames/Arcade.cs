using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.MiniGames;

/// <summary>Test fixture: the whole game, headless, with helpers to play one mini game with the mouse.</summary>
internal sealed class Arcade : IDisposable
{
    /// <summary>Uses the given mini game. If "game" is null, it uses the minimal ball game, which is registered in place of Snake.</summary>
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

    /// <summary>Opens the mini game through the side panel and the list of games.</summary>
    public void Enter()
    {
        Host.Run(1);
        Click(Player.Find("Side panel/MiniGames")!);
        Host.Run(1);
        var card = Screens.Current!.Node.Find("Games")?.Find(Type.ToString());
        Assert.True(card is not null, $"the list of games does not open: screen {Screens.Current}, modal {Modals.Current}, offer {Offers.Current}");
        Click(card);
        Assert.True(Host.RunUntil(() => IsPlaying), $"the game doesn't open: screen {Screens.Current}, modal {Modals.Current}, offer {Offers.Current}, loading {IsLoading}");
    }

    /// <summary>Loads the mini game directly, and waits until it runs or until a modal or offer appears because the pet is too tired.</summary>
    public void Load()
    {
        Host.Do(() => Command.Create<MiniGameLoadCommand>(Host.Game.Container).WithParams(new(Type)).Execute());
        Host.RunUntil(() => IsPlaying || Modals.Current is not null || Offers.Current is not null);
    }

    /// <summary>Taps the ball until it has been hit this many times.</summary>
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

    /// <summary>Waits for a button on the top modal or screen, clicks it and waits for the transition. Rewards shown in between are collected.</summary>
    public void Answer(string button)
    {
        BaseScreen? Top() => Modals.Current ?? Offers.Current ?? (BaseScreen?)Screens.Current;
        Node? Find() => Top()?.Node.GetInChildren<Button>().Select(found => found.Node).FirstOrDefault(node => node.Name == button);
        Assert.True(Host.RunUntil(() => !Game.TakeGift() && Find() is not null, mostSeconds: 10), $"{Top()} has no button \"{button}\"");
        Host.Run(0.6);
        Click(Find()!);
        Host.Run(1.5);
    }

    /// <summary>Refills the pet's energy and starts a new round from the result screen.</summary>
    public void PlayAgain()
    {
        Assert.True(Host.RunUntil(() => Screens.Current is not null), "the round doesn't end");
        Game.Set(PropertyType.Energy, 1);
        Answer("Again");
        TakeGifts();
        Assert.True(Host.RunUntil(() => IsPlaying && Score == 0), "no new round");
    }

    public void TakeGifts() => Game.TakeGifts();
    public void Click(Node node) => Host.Click(((RectNode)node).MiddleOnScreen);

    public void Dispose() => Game.Dispose();
}
