using Nubbix.Game.Network;
using Nubbix.Services.Saving;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI;

/// <summary>Every screen that a root navigator can open. Keep the rows in the order of the alphabet.</summary>
public static class RootTemplates
{
    public static ScreenTemplates Screens => new ScreenTemplates()
        .Add<BootstrapUIScreen>(BootstrapUIScreen.Template)
        .Add<VivarokScreen>(VivarokScreen.Template);

    public static ScreenTemplates Offers => new ScreenTemplates();

    public static ScreenTemplates Notifications => new ScreenTemplates();

    public static ScreenTemplates Modals => new ScreenTemplates()
        .Add<NetworkModal>(NetworkModal.Template)
        .Add<SettingsModal>(SettingsModal.Template)
        .Add<UnsavedModal>(UnsavedModal.Template);

    public static ScreenTemplates Alerts => new ScreenTemplates()
        .Add<StartupErrorAlert>(StartupErrorAlert.Template);

    public static ScreenTemplates Loaders => new ScreenTemplates()
        .Add<LoaderAlert>(LoaderAlert.Template);
}
