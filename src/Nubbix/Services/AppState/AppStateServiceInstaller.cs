/*
 * Registers the network status adapter together with the service that publishes app state changes.
 */
using Nubbix.Game.Network.Adapters;

namespace Nubbix.Services.AppState;

public static class AppStateServiceInstaller
{
    public static void Install(Container container)
    {
        container.Lazy<NetworkRequestStatusAdapter>();
        container.Lazy<AppStateService>();
    }
}
