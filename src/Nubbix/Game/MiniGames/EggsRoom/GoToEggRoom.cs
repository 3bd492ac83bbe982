using Nubbix.Services.Scenes;
using Nubbix.UI.EggRoom;

namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>Takes the player to his eggs. ApplyMainGameState leads back.</summary>
public sealed class GoToEggRoom(SceneTravel travel, [Inject(NavigatorId.RootScreens)] StackNavigator screens) : Command
{
    public override Task Execute() => travel.GoTo(EggsRoomScene.Name, arrive: () => screens.ResetTo<EggRoomScreen>());
}
