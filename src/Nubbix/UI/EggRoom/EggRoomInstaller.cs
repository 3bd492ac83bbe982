using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.UI.EggRoom;

public static class EggRoomInstaller
{
    public static void Install(Container container)
    {
        container.Resolve<Scenes>().Register(EggsRoomScene.Name, () => new EggsRoomScene());
        container.AddScreen<EggRoomScreen>(NavigatorId.RootScreens, EggRoomScreen.Template);
        container.Lazy<RandomEggs>();
        container.AddTexts(("home/eggs", "Eggs"), ("eggs/open-all", "Open all"), ("eggs/skip", "Skip"), ("eggs/more", "One more"));
    }
}
