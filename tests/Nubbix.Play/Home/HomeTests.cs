using System.Numerics;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Vivarok;

namespace Nubbix.Play.Home;

public class HomeTests
{
    [Fact]
    public void Look()
    {
        using var host = new WindowHost(new AppScene());
        for (var i = 0; i < 200 && host.Game.Scenes.Find(HomeScene.Name) is null; i++)
            host.Step(0.05f);
        host.Run(3, frame: 0.05f);
        Gallery.Album.Keep(host, "home");
    }
}
