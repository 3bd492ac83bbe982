/*
 * Registers what the startup sequence needs: its screen, the alert that StartupSteps shows when a
 * required step fails, the start texts, and the two services that run the steps.
 */
namespace Nubbix.Services.Bootstrap;

public static class BootstrapServiceInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<BootstrapUIScreen>(NavigatorId.RootScreens, BootstrapUIScreen.Template);
        container.AddScreen<StartupErrorAlert>(NavigatorId.RootAlerts, StartupErrorAlert.Template);
        container.AddTexts(
            ("start/failed", "Oh no!"), ("start/story", "Nubbix could not wake up.\nYour things are safe."), ("start/retry", "Try again"), ("start/quit", "Close"));
        container.Single<StartupSteps>();
        container.Single<BootstrapService>();
    }
}
