using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.UI.Debug;

namespace Nubbix.UI.EggRoom;

public static class EggRoomInstaller
{
    public static void Install(Container container)
    {
        container.Resolve<Scenes>().Register(EggsRoomScene.Name, () => new EggsRoomScene());
        container.AddScreen<EggRoomScreen>(NavigatorId.RootScreens, EggRoomScreen.Template);
        container.Lazy<RandomEggs>();
        container.Value(new DebugRow("Chocolate", ("hammer in hand", () => TakeHammer(container.Resolve<Scenes>()))));
        container.AddTexts(("home/eggs", "Eggs"), ("eggs/open-all", "Open all"), ("eggs/skip", "Skip"), ("eggs/more", "One more"));
    }

    /// <summary>Debug helper: if the egg being opened is at its chocolate shell, switches to the state in which the player breaks the shell with a hammer.</summary>
    private static void TakeHammer(Scenes scenes)
    {
        if (scenes.Find(EggsRoomScene.Name)?.Container.Resolve<EggsRoomStateMachine>() is { CurrentState: ChocolateWrapperState } opening)
            opening.SetState(BaseState.GetStateCreator<ChocolateWrapperManualHummerState>());
    }
}
