namespace Nubbix.Utils;

/// <summary>Something the game does on request. The container builds it with the services it needs; then it is run, and awaited or not.</summary>
public abstract class Command
{
    /// <summary>Extra arguments win over what the container has bound for their type.</summary>
    public static T Create<T>(Container withContainer, params object[] extraArgs) where T : Command => withContainer.Create<T>(extraArgs);

    /// <summary>Runs one that goes on when the place that asked for it is gone, as a way to another place does.</summary>
    public static void Launch<T>(Container from, params object[] extraArgs) where T : Command => from.Root.Resolve<Waits>().Forget(Create<T>(from.Root, extraArgs).Execute);

    public abstract Task Execute();
}
