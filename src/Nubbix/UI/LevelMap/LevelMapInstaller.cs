/*
 * Registers the factory of the level map's scene and adds its screen to the root screens
 * navigator.
 */
using Nubbix.Game.LevelMap;

namespace Nubbix.UI.LevelMap;

public static class LevelMapInstaller
{
    public static void Install(Container container)
    {
        container.Resolve<Scenes>().Register(LevelMapScene.Name, () => new LevelMapScene());
        container.AddScreen<LevelMapScreen>(NavigatorId.RootScreens, LevelMapScreen.Template);
    }
}
