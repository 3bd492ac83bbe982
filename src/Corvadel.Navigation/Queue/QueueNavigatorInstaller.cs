using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Queue;

public static class QueueNavigatorInstaller
{
    /// <summary>A queue under an id of its own, whose screens stand below the given root. Its templates are bound under the same id: features may add theirs.</summary>
    public static void Install(Container container, string navigatorId, RectNode transformRoot, ScreenTemplates templates)
    {
        var own = container.CreateChild();
        own.Value(transformRoot);
        own.Value(templates, onlyFor: typeof(QueueScreensInstancesManager));
        own.Single<QueueScreensInstancesManager>();
        own.Single<QueueNavigator>();
        own.Start();
        container.Value(templates, navigatorId);
        container.Value(own.Resolve<QueueNavigator>(), navigatorId);
    }
}
