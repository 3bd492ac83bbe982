using Nubbix.Game.MiniGames.Garden;
using Nubbix.Services.Scenes;

namespace Nubbix.UI.Garden;

/// <summary>Opens the garden. The ApplyMainGameState command leads back home.</summary>
public sealed class GoToGarden(SceneTravel travel, Places places) : Command
{
    public override Task Execute() => travel.GoTo(GardenScene.Name, arrive: places.Open<GardenScreen>);
}
