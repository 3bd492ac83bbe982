using System.Globalization;
using System.Numerics;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Home;
using Nubbix.UI.Debug;
using Nubbix.Utils;

namespace Workshop.Preview;

/// The whole game, some seconds after something was done to the pet: a food's name feeds it, "sleep" puts it to bed,
/// "Mood=0.9" sets a level, "pull" drags a cheek, "debug" shows the panel.
internal static class HomePhoto
{
    private static readonly Vector2 Cheek = new(500, 460), Pulled = new(680, 560);

    public static void Save(string file, double seconds, string[] deeds)
    {
        using var host = new WindowHost(new AppScene(), container =>
        {
            if (deeds.Contains("debug"))
                container.Single<DebugPanel>();
        });
        while (host.Game.Scenes.Find(HomeScene.Name) is null)
            host.Step(0.2f);
        host.Run(2, 0.2f);
        var home = host.Game.Scenes.Find(HomeScene.Name)!.Container;
        foreach (var deed in deeds)
            host.Game.Do(() => Do(home, deed));
        if (deeds.Contains("pull"))
            host.Press(Cheek);
        for (var left = seconds; left > 0; left -= 0.1)
        {
            if (deeds.Contains("pull"))
                host.Move(Vector2.Lerp(Cheek, Pulled, (float)Math.Min(1, 2 - 2 * left / seconds)));
            host.Step(0.1f);
        }
        host.TakePhoto().Save(file);
    }

    private static void Do(Container home, string deed)
    {
        var properties = home.Resolve<IPropertiesService>().PropertiesSet;
        if (Enum.TryParse<FoodType>(deed, out var food))
            _ = Command.Create<Feed>(home, food, () => PetEffects.Crumbs(home.Resolve<Content>())).Execute();
        else if (deed == "sleep")
            _ = Command.Create<FallAsleep>(home).Execute();
        else if (deed.Split('=') is [var name, var level] && Enum.TryParse<PropertyType>(name, out var type) && properties.Get(type) is { } property)
            property.UpdateLevelValue(float.Parse(level, CultureInfo.InvariantCulture) - property.Level.Value);
    }
}
