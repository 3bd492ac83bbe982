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
        host.Run(1, frame: 0.1f);
        Album.Keep(host, "home-0");
        host.Click(Place(host, "Settings"));
        host.Run(1, frame: 0.1f);
        Album.Keep(host, "home-settings");
        host.Click(new Vector2(360 + 280 - 28, 640 + 200 - 28));
        host.Run(1, frame: 0.1f);
        host.Click(Place(host, "Squish"));
        host.Run(1, frame: 0.1f);
        host.Press(new Vector2(480, 460));
        host.Run(0.1);
        host.Move(new Vector2(600, 500));
        host.Run(0.5, frame: 0.05f);
        Album.Keep(host, "home-1");
        host.Release(new Vector2(600, 500));
        host.Run(0.5);
        host.Click(new Vector2(662, 1206));
        host.Run(1, frame: 0.05f);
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

    [Fact]
    public void The_mouse_puts_the_pet_to_bed()
    {
        using var host = new WindowHost(new AppScene());
        for (var i = 0; i < 200 && host.Game.Scenes.Find(HomeScene.Name) is null; i++)
            host.Step(0.05f);
        host.Run(1, frame: 0.1f);
        host.Click(Place(host, "Bottom panel/Energy"));
        host.Run(1, frame: 0.1f);
        Album.Keep(host, "home-night-1");
        host.Click(Place(host, "Light", "Care"));
        host.Run(2, frame: 0.1f);
        Album.Keep(host, "home-night-2");
        host.Click(Place(host, "Skip"));
        host.Run(2.1, frame: 0.1f);
        Album.Keep(host, "home-night-3");
        host.Run(3, frame: 0.1f);
        Album.Keep(host, "home-night-4");
    }

    private static Vector2 Place(WindowHost host, string name, string below = "Care")
    {
        var home = host.Game.Scenes.Find(HomeScene.Name)!.Root.Find(below)!;
        var node = (RectNode)name.Split('/').Aggregate(home, (at, step) => at.Find(step)!);
        return node.GetInParents<Canvas>()!.ToScreen(node.ToWorld(new Vector3(node.Corner + node.Size / 2, 0)));
    }
}
