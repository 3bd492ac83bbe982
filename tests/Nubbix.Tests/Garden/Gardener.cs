using System.Numerics;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Tests.Pet;
using Nubbix.UI.Garden;

namespace Nubbix.Tests.Garden;

/// <summary>A bot that plays the garden with the mouse.</summary>
internal sealed class Gardener
{
    private readonly PetGame _game;

    /// <summary>Opens the garden, unless it is already loading, and waits until it is ready.</summary>
    public Gardener(PetGame game, bool isAlreadyLoading = false)
    {
        _game = game;
        if (!isAlreadyLoading)
            game.Host.Do(() => _ = Command.Create<GoToGarden>(game.Host.Game.Container).Execute());
        Assert.True(game.Host.RunUntil(() => Screens.Front is GardenScreen), string.Join('\n', game.Host.Log));
        // wait for the loading screen to fade
        game.Host.Run(1);
    }

    /// <summary>Length of a frame in seconds while a tool works.</summary>
    public float Frame { get; init; } = 1 / 60f;

    public StackNavigator Screens => _game.Resolve<StackNavigator>(NavigatorId.RootScreens);
    public IReadOnlyList<GardenPlantBehaviour> Plants => Garden.Resolve<IReadOnlyList<GardenPlantBehaviour>>();
    public IEnumerable<PlantState> States => Plants.Select(plant => plant.Growth.State);
    public GardenToolRecord Can => _game.Resolve<IGardenToolService>().GetToolRecord(GardenToolType.WateringCan)!;
    public IEnumerable<float> ToolSizes => Garden.Resolve<ToolsDragAndDropController>().Tools.Select(tool => tool.Node.Scale.X);
    public IEnumerable<GardenToolType> Shelf => Garden.Resolve<ToolsDragAndDropController>().Tools.Where(tool => tool.Node.IsActive).Select(tool => tool.ToolType);
    private Container Garden => _game.Host.Game.Scenes.Find(GardenScene.Name)!.Container;

    public Vector2 PlaceOf(GardenToolType tool) => OnScreen(Garden.Resolve<ToolsDragAndDropController>().GetTool(tool).Home + Vector3.UnitY);
    public Vector2 PlaceOf(int pot) => OnScreen(Plants[pot].Node.WorldPosition + Vector3.UnitY);

    public void PlantAll()
    {
        for (var pot = 0; pot < Plants.Count; pot++)
            Use(GardenToolType.Seeds, pot);
    }

    /// <summary>Fertilizes each plant and waters it for two seconds.</summary>
    public void CareForAll()
    {
        for (var pot = 0; pot < Plants.Count; pot++)
        {
            Use(GardenToolType.Fertilizer, pot);
            Water(pot, 2);
        }
    }

    /// <summary>Drags a tool to a pot and lets it work.</summary>
    public void Use(GardenToolType tool, int pot)
    {
        _game.Host.Drag(PlaceOf(tool), PlaceOf(pot));
        _game.Host.Run(2, Frame);
    }

    /// <summary>Holds the watering can over a pot for this many seconds.</summary>
    public void Water(int pot, double seconds)
    {
        Press(GardenToolType.WateringCan, pot);
        _game.Host.Run(seconds, Frame);
        Release(pot);
    }

    public void Press(GardenToolType tool, int pot)
    {
        _game.Host.Game.Input.Down(Input.Mouse, PlaceOf(tool));
        _game.Host.Step();
        _game.Host.Game.Input.Move(Input.Mouse, PlaceOf(pot));
        _game.Host.Step();
    }

    public void Release(int pot)
    {
        _game.Host.Game.Input.Up(Input.Mouse, PlaceOf(pot));
        _game.Host.Run(1, Frame);
    }

    public void Collect() => Assert.True(_game.Host.RunUntil(() =>
    {
        _game.TakeGift();
        return Screens.Current is GardenScreen;
    }));

    private Vector2 OnScreen(Vector3 place) => Garden.Resolve<Camera>().ToScreen(place);
}
