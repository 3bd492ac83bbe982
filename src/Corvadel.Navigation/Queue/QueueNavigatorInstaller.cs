using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Queue;

public static class QueueNavigatorInstaller
{
    /// <summary>A queue under an id of its own, whose screens stand below the given root.</summary>
    public static void Install(Container container, string navigatorId, RectNode transformRoot) =>
        BaseNavigatorInstaller.Install<QueueNavigator, QueueScreensInstancesManager>(container, navigatorId, transformRoot);
}
