using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Stack;

public static class StackNavigatorInstaller
{
    /// <summary>A stack under an id of its own, whose screens stand below the given root.</summary>
    public static void Install(Container container, string navigatorId, RectNode transformRoot) =>
        BaseNavigatorInstaller.Install<StackNavigator, StackScreensInstancesManager>(container, navigatorId, transformRoot);
}
