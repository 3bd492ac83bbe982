using System.Numerics;
using Corvadel.Navigation.Stack;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Mechanics.Cleaning;
using Nubbix.Game.Mechanics.Melting;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok;
using Nubbix.UI;
using Nubbix.UI.Melting;
using Nubbix.Utils;

namespace Benchmarks;

/// <summary>Benchmarks frame times of washing, cleaning and melting with software rendering.</summary>
public static class CareRows
{
    private const int Frames = 60;

    /// <summary>Frame time limit in milliseconds (20 frames per second).</summary>
    private const double Limit = 50;

    public static IEnumerable<Row> Run()
    {
        using var host = new WindowHost(new AppScene { StartsAfterLessons = true }, options: DrawingRows.Options);
        while (host.Game.Scenes.Find(HomeScene.Name) is null)
            host.Step();
        host.Run(3, frame: 0.1f);
        var home = host.Game.Scenes.Find(HomeScene.Name)!.Container;

        host.Game.Do(() => home.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(ContextType.Hygiene)));
        var bath = Wait(WashingScene.Name);
        var (foam, shower) = (bath.Resolve<FoamView>(), bath.Resolve<ShowerView>());
        host.Game.Do(() =>
        {
            foreach (var bubble in foam.BubbleViews)
                bath.Resolve<SoapingManager>().AddBubble(bubble.Position, SoapConfigSet.All.SoapConfigs[0]);
            shower.Grab();
        });
        yield return Measured("a foamy pet in the shower", () => shower.DragTo(new Vector2(2 * MathF.Sin(3 * (float)host.Game.Clock.Time), 8)));

        host.Game.Do(() =>
        {
            home.Resolve<IPropertiesService>().PropertiesSet.Get(PropertyType.Cleaning)!.UpdateLevelValue(-1);
            home.Resolve<IPropertiesService>().PropertiesSet.Get(PropertyType.Washing)!.UpdateLevelValue(-1);
            Command.Create<ApplyCleaningContext>(home).Execute();
        });
        var picker = Wait(CleaningScene.Name).Resolve<DirtPickerProcessor>();
        while (picker.Dirt is null)
            host.Step(0.05f);
        host.Game.Do(() => picker.StartPickDirty(default));
        yield return Measured("cleaning with the tweezers", () => picker.DisplaceDirt(new Vector2(60 * MathF.Sin(5 * (float)host.Game.Clock.Time), 40)));

        host.Game.Do(() => host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).Push<MeltingScreen>(MeltingScreen.GetContextDecorator(FoodConfigSet.All.FoodConfigs[1])));
        var melter = Wait(MeltingScene.Name).Resolve<Melter>();
        yield return Measured("melting a jelly", () => melter.HeatPoint = new Vector3(3.2f, 1, 0));

        Container Wait(string scene)
        {
            while (host.Game.Scenes.Find(scene) is null)
                host.Step(0.05f);
            host.Run(1.5, frame: 0.05f);
            return host.Game.Scenes.Find(scene)!.Container;
        }

        Row Measured(string what, Action act) => new($"a rendered frame of {what}", Measure.Shared(Frames, () =>
        {
            host.Game.Do(act);
            host.Step();
        }), Limit, "ms");
    }
}
