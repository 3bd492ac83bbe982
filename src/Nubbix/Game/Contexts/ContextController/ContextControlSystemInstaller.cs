/*
 * Registers the context control system and its analytics listener in the container it is given.
 */
namespace Nubbix.Game.Contexts.ContextController;

public static class ContextControlSystemInstaller
{
    public static void Install(Container container)
    {
        container.Single<ContextControlSystem>();
        container.Single<ContextAnalyticListener>();
    }
}
