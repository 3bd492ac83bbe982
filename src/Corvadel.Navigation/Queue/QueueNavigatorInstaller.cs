using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Queue;

public static class QueueNavigatorInstaller
{
    /// <summary>Binds a queue navigator under the given ID. Its screens become children of the given root.</summary>
    public static void Install(Container container, string navigatorId, RectNode transformRoot) =>
        BaseNavigatorInstaller.Install<QueueNavigator, QueueScreensInstancesManager>(container, navigatorId, transformRoot);
}
