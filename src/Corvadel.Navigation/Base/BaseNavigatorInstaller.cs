namespace Corvadel.Navigation.Base;

internal static class BaseNavigatorInstaller
{
    /// <summary>
    /// Binds a navigator under an ID. The manager that creates and pools its screens is bound in a private child container, so only the navigator can resolve it.
    /// </summary>
    internal static void Install<TNavigator, TInstancesManager>(Container container, string navigatorId, RectNode transformRoot)
        where TNavigator : class where TInstancesManager : class
    {
        var own = container.CreateChild();
        own.Value(transformRoot);
        own.Value(container.TemplatesOf(navigatorId));
        own.Single<TInstancesManager>();
        own.Single<TNavigator>();
        own.Start();
        container.Value(own.Resolve<TNavigator>(), navigatorId);
    }
}
