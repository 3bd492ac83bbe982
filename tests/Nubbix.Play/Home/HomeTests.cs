using System.Numerics;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Vivarok;
using Nubbix.Play.Gallery;

namespace Nubbix.Play.Home;

public class HomeTests
{
    [Fact]
    public void The_mouse_feeds_the_pet()
    {
        using var host = new WindowHost(new AppScene());
        for (var i = 0; i < 200 && host.Game.Scenes.Find(HomeScene.Name) is null; i++)
            host.Step(0.05f);
        host.Run(2, frame: 0.1f);
        Album.Keep(host, "home");
        host.Click(Place(host, "Bottom panel/Satiety"));
        host.Run(1.5, frame: 0.1f);
        Album.Keep(host, "home-feed");
        var food = Place(host, "Burger");
        host.Press(food);
        host.Step();
        for (var i = 1; i <= 10; i++)
        {
            host.Move(Vector2.Lerp(food, new Vector2(300, 360), i / 10f));
            host.Step();
        }
        host.Run(0.5, frame: 0.1f);
        Album.Keep(host, "home-drag");
        host.Move(new Vector2(360, 430));
        host.Step();
        host.Release(new Vector2(360, 430));
        host.Run(1.2, frame: 0.1f);
        Album.Keep(host, "home-chew");
        host.Run(2, frame: 0.1f);
        Album.Keep(host, "home-fed");
        Assert.Equal(49, host.Game.Container.Resolve<IFoodService>().GetFoodRecordByType(FoodType.Burger).Count);
    }

    private static Vector2 Place(WindowHost host, string name)
    {
        var home = host.Game.Scenes.Find(HomeScene.Name)!.Root;
        var node = (RectNode)name.Split('/').Aggregate(home, (at, step) => at.Find(step)!);
        return node.GetInParents<Canvas>()!.ToScreen(node.ToWorld(new Vector3(node.Corner + node.Size / 2, 0)));
    }
}
