namespace Nubbix.Utils;

/// <summary>An asynchronous action of the game. A container creates it and injects its services; the caller may await Execute.</summary>
public abstract class Command
{
    /// <summary>Creates a command. Extra arguments take precedence over the container's bindings for their type.</summary>
    public static T Create<T>(Container withContainer, params object[] extraArgs) where T : Command => withContainer.Create<T>(extraArgs);

    /// <summary>Runs a command fire-and-forget in the root container, so that it outlives the calling scene. A command that changes the scene needs this.</summary>
    public static void Launch<T>(Container from, params object[] extraArgs) where T : Command => from.Root.Resolve<Waits>().Forget(Create<T>(from.Root, extraArgs).Execute);

    public abstract Task Execute();
}
