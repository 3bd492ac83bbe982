using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Stack;

public static class StackNavigatorInstaller
{
    /// <summary>Binds a stack navigator under the given ID. Its screens become children of the given root.</summary>
    public static void Install(Container container, string navigatorId, RectNode transformRoot) =>
        BaseNavigatorInstaller.Install<StackNavigator, StackScreensInstancesManager>(container, navigatorId, transformRoot);
}
