using Nubbix.Game.MiniGames.Garden;

namespace Nubbix.UI.Garden;

public static class GardenServiceInstaller
{
    public static void Install(Container container)
    {
        container.Resolve<Scenes>().Register(GardenScene.Name, () => new GardenScene());
        container.AddScreen<GardenScreen>(NavigatorId.RootScreens, GardenScreen.Template);
        container.AddTexts(("home/garden", "Garden"));
    }
}
