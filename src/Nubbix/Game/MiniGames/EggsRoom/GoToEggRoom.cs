using Nubbix.Services.Scenes;
using Nubbix.UI.EggRoom;

namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>Opens the egg room. The ApplyMainGameState command leaves it again.</summary>
public sealed class GoToEggRoom(SceneTravel travel, Places places) : Command
{
    public override Task Execute() => travel.GoTo(EggsRoomScene.Name, arrive: places.Open<EggRoomScreen>);
}
