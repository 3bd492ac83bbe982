using Corvadel.Navigation.Stack;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Vivarok;
using Nubbix.UI;
using Nubbix.UI.Customization;
using Nubbix.Utils;

namespace Benchmarks;

/// <summary>What the player waits for each picture where the processor draws it.</summary>
public static class DrawingRows
{
    private const int Frames = 100;
    public static readonly DesktopOptions Options = new("Benchmark") { IsOffscreen = true, Size = (720, 1280), Quality = Quality.Light };

    public static IEnumerable<Row> Run()
    {
        using (var host = new WindowHost(new AppScene(), options: Options))
        {
            while (host.Game.Scenes.Find(HomeScene.Name) is null)
                host.Step();
            host.Run(10, frame: 0.1f);
            yield return new("a drawn frame at home, camera still", Measure.Shared(Frames, () => host.Step()), 20, "ms");

            host.Game.Do(() =>
            {
                var wardrobe = host.Game.Container.Resolve<ICustomizationService>();
                foreach (var item in WardrobeStock.All.Looks[0].Items)
                    wardrobe.ForceUnlock(item, isNewItem: false);
                wardrobe.SelectChest(WardrobeStock.All.Looks[0]);
                host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).Push<CustomizationScreen>();
            });
            host.Run(5, frame: 0.1f);
            yield return new("a drawn frame in the wardrobe, fully dressed", Measure.Shared(Frames, () => host.Step()), 33, "ms");
        }

        using (var host = new WindowHost(new AppScene(), options: Options))
        {
            BreakChocolate(host);
            yield return new("a drawn frame while the hammer breaks an egg", Measure.Shared(Frames, () => host.Step()), 50, "ms");
        }

        var scene = new FullScene();
        using (var host = new WindowHost(scene, options: Options))
        {
            var frame = () =>
            {
                scene.MoveCamera(host.Game.Clock.Time);
                host.Step();
            };
            Measure.Shared(Frames, frame);
            yield return new("a drawn frame of a full scene, camera moving", Measure.Shared(Frames, frame), 33, "ms");
        }
    }

    private static void BreakChocolate(WindowHost host)
    {
        RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null);
        host.Game.Do(() => _ = Command.Create<GoToEggRoom>(host.Game.Container).Execute());
        RunUntil(() => host.Game.Scenes.Find(EggsRoomScene.Name) is not null);
        var machine = host.Game.Scenes.Find(EggsRoomScene.Name)!.Container.Resolve<EggsRoomStateMachine>();
        host.Game.Do(() => machine.SetState(SpawnOpenedEgg.GetStateCreator(LootBoxType.AllReward)));
        RunUntil(() => machine.CurrentState is OpenWrapperState);
        host.Game.Do(() => machine.SetState(BaseState.GetStateCreator<ChocolateWrapperState>()));
        RunUntil(() => machine.CurrentState?.Hint is not null);
        host.Game.Input.Down(Input.Mouse, new(360, 640));

        void RunUntil(Func<bool> condition)
        {
            while (!condition())
                host.Step(0.1f);
        }
    }
}
