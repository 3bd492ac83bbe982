using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.View;
using Nubbix.Tests.Pet;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Filming;
using Nubbix.UI.FortuneWheel;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>Drives the home screen with simulated mouse input.</summary>
internal sealed class Player(PetGame game)
{
    private static readonly string[] Covers = [NavigatorId.RootModals, NavigatorId.RootAlerts, NavigatorId.RootAdverts, NavigatorId.RootLoader];

    public HeadlessHost Host => game.Host;
    public StackNavigator CareScreens => game.Home.Container.Resolve<StackNavigator>(NavigatorId.Vivarok);
    public UILocker Lock => game.Resolve<UILocker>();

    public IEnumerable<LogEntry> Errors => Host.Log.Where(entry => entry.Level == LogLevel.Error);

    private StackNavigator Screens => game.Resolve<StackNavigator>(NavigatorId.RootScreens);
    private StackNavigator Offers => game.Resolve<StackNavigator>(NavigatorId.RootOffers);
    private QueueNavigator Modals => game.Resolve<QueueNavigator>(NavigatorId.RootModals);
    private QueueNavigator Alerts => game.Resolve<QueueNavigator>(NavigatorId.RootAlerts);

    // an offer may cover the wheel
    private Button? SpinButton => Offers.Current is null && Screens.Front is FortuneWheelScreen wheel ? wheel.Node.GetInChildren<Button>().FirstOrDefault(button => button is { Node.Name: "Spin", CanBeClicked: true }) : null;

    private Button? EggSkipButton => Screens.Front is EggRoomScreen && Modals.Current is null && game.Resolve<QueueNavigator>(NavigatorId.RootAdverts).Current is null
        ? Host.Game.Scenes.Find(EggsRoomScene.Name)?.Root.GetInChildren<Button>().FirstOrDefault(button => button is { Node.Name: "Skip", CanBeClicked: true })
        : null;

    /// <summary>True if the pet's mood screen is showing and nothing covers it.</summary>
    public bool IsHome => Screens.Front is VivarokScreen && Host.Game.Scenes.Find(HomeScene.Name) is not null && CareScreens.Current is MoodScreen
        && Offers.Current is null && Array.TrueForAll(Covers, id => game.Resolve<QueueNavigator>(id).Current is null);

    /// <summary>The activity that the pet's bubble currently suggests.</summary>
    public GameActivityType Wish => game.Home.Container.Resolve<BubbleTriggerHandler>().Activity;

    public Vector2 Mouth => game.Home.Container.Resolve<Camera>("GameplayCamera").ToScreen(game.Pet.View!.GetKeyPoint(KeyPointType.Mouth)!.Container.WorldPosition);

    /// <summary>Finds a node of the home UI by its path.</summary>
    public RectNode? Find(string path) => (RectNode?)path.Split('/').Aggregate(game.Home.Root.Find("Care"), (node, name) => node?.Find(name));

    public Vector2 PlaceOf(string name) => (Find(name) ?? throw new ArgumentException($"{name} isn't there", nameof(name))).MiddleOnScreen;

    public void Click(string name) => Host.Click(PlaceOf(name));

    /// <summary>Opens the care screen of a need and waits for the transition to end.</summary>
    public void GoTo(string need)
    {
        Click($"Bottom panel/{need}");
        Host.Run(1);
    }

    /// <summary>Returns to the pet from any screen, using only Escape and the game's buttons.</summary>
    public void ComeHome()
    {
        for (var press = 0; press < 60 && !IsHome; press++)
        {
            // an alert covers gifts, modals and eggs
            if (Alerts.Current is not null)
                Host.Game.Input.Press(Key.Back);
            else if (Modals.Current switch { QuitModal quit => quit.YesButton, DiscardRecordingModal discard => discard.YesButton, _ => null } is { } yes)
                Host.Click(yes.Rect.MiddleOnScreen);
            // Escape doesn't interrupt an egg that is being opened
            else if (EggSkipButton is { } skip)
                Host.Click(skip.Rect.MiddleOnScreen);
            // the wheel has no way out before its first spin
            else if (Modals.Current is null && SpinButton is { } spin)
                Host.Click(spin.Rect.MiddleOnScreen);
            // a modal may cover a gift
            else if (Modals.Current is not null || !game.TakeGift())
                Host.Game.Input.Press(Key.Back);
            Host.Run(0.5);
        }
        var scenes = string.Join(", ", Host.Game.Scenes.All.Select(scene => scene.Name));
        Assert.True(IsHome, $"{Modals.Current ?? (object?)Screens.Current} doesn't lead home from {scenes}");
    }

    public void Press(Vector2 place)
    {
        Host.Game.Input.Down(Input.Mouse, place);
        Host.Step();
    }

    public void Move(Vector2 to)
    {
        Host.Game.Input.Move(Input.Mouse, to);
        Host.Step();
    }

    public void Release(Vector2 place)
    {
        Host.Game.Input.Up(Input.Mouse, place);
        Host.Step();
    }

    /// <summary>Moves the pointer along a line over several frames, without releasing it.</summary>
    public void Stroke(Vector2 from, Vector2 to, int frames = 12)
    {
        for (var frame = 0; frame <= frames; frame++)
            Move(Vector2.Lerp(from, to, frame / (float)frames));
    }

    public void Hold(FoodType food, Vector2 at)
    {
        Press(PlaceOf($"{food}"));
        Move(PlaceOf($"{food}") + new Vector2(0, 30));
        Move(at);
    }

    public int Count(FoodType food) => game.Foods.GetFoodRecordByType(food).Count;
}
