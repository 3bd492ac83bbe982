using Nubbix.Game.MiniGames.Garden;
using Nubbix.Services.Scenes;

namespace Nubbix.UI.Garden;

/// <summary>Takes the player to his garden. ApplyMainGameState leads back.</summary>
public sealed class GoToGarden(SceneTravel travel, Places places) : Command
{
    public override Task Execute() => travel.GoTo(GardenScene.Name, arrive: places.Open<GardenScreen>);
}
