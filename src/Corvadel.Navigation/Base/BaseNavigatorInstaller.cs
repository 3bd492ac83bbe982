namespace Corvadel.Navigation.Base;

internal static class BaseNavigatorInstaller
{
    /// <summary>The navigator and the maker of its screens know each other, and nobody else knows the maker.</summary>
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
