/*
 * Registers the launch counter with the container through Lazy.
 */
namespace Nubbix.Services.AppSession;

public static class AppSessionServiceInstaller
{
    public static void Install(Container container) => container.Lazy<AppSessionService>();
}
