using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Vivarok.View;
using Nubbix.Tests.Pet;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>Somebody with a mouse in front of the pet's home.</summary>
internal sealed class Player(PetGame game)
{
    public HeadlessHost Host => game.Host;
    public StackNavigator CareScreens => game.Home.Container.Resolve<StackNavigator>(NavigatorId.Vivarok);
    public UILocker Lock => game.Resolve<UILocker>();
    public IEnumerable<LogEntry> Errors => Host.Log.Where(entry => entry.Level == LogLevel.Error);

    /// <summary>What the bubble beside the pet speaks of.</summary>
    public GameActivityType Wish => game.Home.Container.Resolve<BubbleTriggerHandler>().Activity;

    public Vector2 Mouth => game.Home.Container.Resolve<Camera>("GameplayCamera").ToScreen(game.Pet.View!.GetKeyPoint(KeyPointType.Mouth)!.Container.WorldPosition);

    /// <summary>An element of the home's interface.</summary>
    public RectNode? Find(string path) => (RectNode?)path.Split('/').Aggregate(game.Home.Root.Find("Care"), (node, name) => node?.Find(name));

    public Vector2 PlaceOf(string name) => (Find(name) ?? throw new ArgumentException($"{name} isn't there", nameof(name))).MiddleOnScreen;

    public void Click(string name) => Host.Click(PlaceOf(name));

    /// <summary>Goes to the care for a need, and waits until its screen stands still.</summary>
    public void GoTo(string need)
    {
        Click($"Bottom panel/{need}");
        Host.Run(1);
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

    public void Hold(FoodType food, Vector2 at)
    {
        Press(PlaceOf($"{food}"));
        Move(PlaceOf($"{food}") + new Vector2(0, 30));
        Move(at);
    }

    public int Count(FoodType food) => game.Foods.GetFoodRecordByType(food).Count;
}
