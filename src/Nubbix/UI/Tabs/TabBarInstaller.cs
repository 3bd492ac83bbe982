using Nubbix.Configs.RemoteConfig;

namespace Nubbix.UI.Tabs;

/// <summary>Tabs along the lower edge in place of the panel beside the pet. Its needs go into the header then.</summary>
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
