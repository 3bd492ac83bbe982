using Nubbix.Configs.RemoteConfig;

namespace Nubbix.UI.Tabs;

/// <summary>Installs the optional tab bar, which replaces the side panel. With it, the need gauges move into the header.</summary>
public static class TabBarInstaller
{
    public static void Install(Container container)
    {
        container.Resolve<RemoteConfigDefaults>().GetDefaults()["useBottomTabbar"] = false;
        container.AddScreen<MainScreen>(NavigatorId.RootScreens, MainScreen.Template);
        container.AddTexts(("tabs/pet", "Nubbix"));
        container.Single<VivarokTabNavAction>();
        container.Single<GamesTabNavAction>();
        container.Single<EggRoomTabNavAction>();
        container.Single<GardenTabNavAction>();
        container.Single<CustomizationTabNavAction>();
        container.Single<TasksTabNavAction>();
    }
}
