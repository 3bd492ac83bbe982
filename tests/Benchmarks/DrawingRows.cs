using System.Numerics;
using Corvadel.Navigation.Stack;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Vivarok;
using Nubbix.UI;
using Nubbix.UI.Customization;
using Nubbix.UI.Garden;
using Nubbix.UI.LevelMap;
using Nubbix.Utils;

namespace Benchmarks;

/// <summary>Benchmarks frame times of the main scenes with software rendering.</summary>
public static class DrawingRows
{
    private const int Frames = 300;
    public static readonly DesktopOptions Options = new("Benchmark") { IsOffscreen = true, Size = (720, 1280), Quality = Quality.Light };

    public static IEnumerable<Row> Run()
    {
        using (var host = new WindowHost(new AppScene { StartsAfterLessons = true }, options: Options))
        {
            while (host.Game.Scenes.Find(HomeScene.Name) is null)
                host.Step();
            host.Run(10, frame: 0.1f);
            yield return new("a rendered frame at home, camera still", Measure.Shared(Frames, () => host.Step()), 20, "ms");

            host.Game.Do(() =>
            {
                var wardrobe = host.Game.Container.Resolve<ICustomizationService>();
                foreach (var item in WardrobeStock.All.Looks[0].Items)
                    wardrobe.ForceUnlock(item, isNewItem: false);
                wardrobe.SelectChest(WardrobeStock.All.Looks[0]);
                host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).Push<CustomizationScreen>();
            });
            host.Run(5, frame: 0.1f);
            yield return new("a rendered frame in the wardrobe, fully dressed", Measure.Shared(Frames, () => host.Step()), 33, "ms");
        }

        foreach (var row in RunLevelMap())
            yield return row;

        using (var host = new WindowHost(new AppScene { StartsAfterLessons = true }, options: Options))
        {
            BreakChocolate(host);
            yield return new("a rendered frame while the hammer breaks an egg", Measure.Shared(Frames, () => host.Step()), 50, "ms");
        }

        using (var host = new WindowHost(new AppScene { StartsAfterLessons = true }, options: Options))
        {
            WaterPlants(host);
            yield return new("a rendered frame in the full garden, watering", Measure.Shared(Frames, () => host.Step()), 50, "ms");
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
            yield return new("a rendered frame of a full scene, camera moving", Measure.Shared(Frames, frame), 33, "ms");
        }
    }

    private static IEnumerable<Row> RunLevelMap()
    {
        using var host = new WindowHost(new AppScene { StartsAfterLessons = true }, options: Options);
        GameRows.Begin(host.Game, () => host.Step(0.1f));
        host.Run(2, frame: 0.1f);
        // a reward screen would cover the map
        host.Game.Do(host.Game.Container.Resolve<ILevelsRewardsService>().ApplyRewardConfigQueue);
        LevelMapScreen map = null!;
        yield return new("opening the level map", Measure.Shared(1, () => map = OpenLevelMap(host)) / 1000, 1.5, "s");

        // wait for the pet's arrival animation
        host.Run(15, frame: 0.1f);
        yield return new("a rendered frame on the level map, at rest", Measure.Shared(Frames, () => host.Step()), 20, "ms");
        var scroll = () =>
        {
            host.Game.Do(() => map.Scroll.Part = new Vector2(0, 0.5f + 0.5f * MathF.Sin((float)host.Game.Clock.Time)));
            host.Step();
        };
        Measure.Shared(Frames, scroll);
        yield return new("a rendered frame on the level map, scrolling", Measure.Shared(Frames, scroll), 33, "ms");
    }

    private static LevelMapScreen OpenLevelMap(WindowHost host)
    {
        LevelMapScreen map = null!;
        host.Game.Do(() => map = host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).Push<LevelMapScreen>());
        map.StaysOpen = true;
        RunUntil(host, () => map.View.Color == Color.White);
        return map;
    }

    private static void BreakChocolate(WindowHost host)
    {
        GameRows.Begin(host.Game, () => host.Step(0.1f));
        host.Game.Do(() => _ = Command.Create<GoToEggRoom>(host.Game.Container).Execute());
        RunUntil(host, () => host.Game.Scenes.Find(EggsRoomScene.Name) is not null);
        var machine = host.Game.Scenes.Find(EggsRoomScene.Name)!.Container.Resolve<EggsRoomStateMachine>();
        host.Game.Do(() => machine.SetState(SpawnOpenedEgg.GetStateCreator(LootBoxType.AllReward)));
        RunUntil(host, () => machine.CurrentState is OpenWrapperState);
        host.Game.Do(() => machine.SetState(BaseState.GetStateCreator<ChocolateWrapperState>()));
        RunUntil(host, () => machine.CurrentState?.Hint is not null);
        host.Game.Input.Down(Input.Mouse, new(360, 640));
    }

    /// <summary>Fills the garden with three ripe plants and a growing one, and starts watering that one.</summary>
    private static void WaterPlants(WindowHost host)
    {
        GameRows.Begin(host.Game, () => host.Step(0.1f));
        host.Game.Do(() => _ = Command.Create<GoToGarden>(host.Game.Container).Execute());
        RunUntil(host, () => host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).Current is GardenScreen);
        host.Run(2, frame: 0.1f);
        var garden = host.Game.Scenes.Find(GardenScene.Name)!.Container;
        var plants = garden.Resolve<IReadOnlyList<GardenPlantBehaviour>>();
        host.Game.Do(() =>
        {
            for (var kind = 0; kind < plants.Count; kind++)
                plants[kind].Restore(PlantGrowth.Plant(kind, TimeSpan.FromHours(5), host.Game.Clock.UtcNow) with { State = kind < 3 ? PlantState.HarvestState : PlantState.GrowthState });
        });
        var camera = garden.Resolve<Camera>();
        host.Game.Input.Down(Input.Mouse, camera.ToScreen(garden.Resolve<ToolsDragAndDropController>().GetTool(GardenToolType.WateringCan).Home + Vector3.UnitY));
        host.Step();
        host.Game.Input.Move(Input.Mouse, camera.ToScreen(plants[3].Node.WorldPosition + Vector3.UnitY));
        host.Run(0.5);
    }

    private static void RunUntil(WindowHost host, Func<bool> condition)
    {
        while (!condition())
            host.Step(0.1f);
    }
}
