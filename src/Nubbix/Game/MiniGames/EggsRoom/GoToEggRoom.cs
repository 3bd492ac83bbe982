using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Services.Scenes;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;

namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>Opens the egg room. The LeaveEggRoom command leaves it again.</summary>
public sealed class GoToEggRoom(SceneTravel travel, Places places, [Inject(NavigatorId.RootScreens)] StackNavigator screens) : Command
{
    public override Task Execute()
    {
        var isFromWardrobe = screens.Front is BaseCustomizationScreen;
        return travel.GoTo(EggsRoomScene.Name, room => room.Value(isFromWardrobe, LeaveEggRoom.ToWardrobe), places.Open<EggRoomScreen>);
    }
}

/// <summary>Returns home from the egg room, or to the wardrobe if the room was opened there.</summary>
public sealed class LeaveEggRoom(Container container, [Inject(NavigatorId.RootScreens)] StackNavigator screens, bool toWardrobe) : Command
{
    /// <summary>ID of a bool in the egg room's container.</summary>
    public const string ToWardrobe = "LeaveEggRoom/TO_WARDROBE";

    public override async Task Execute()
    {
        await Create<ApplyMainGameState>(container).Execute();
        if (toWardrobe)
            screens.Push<CustomizationScreen>();
    }
}
