namespace Nubbix.Utils;

/// Something the game does on request. The container builds it with the services it needs; then it is run, and awaited or not.
public abstract class Command
{
    /// Extra arguments win over what the container has bound for their type.
    public static T Create<T>(Container withContainer, params object[] extraArgs) where T : Command => withContainer.Create<T>(extraArgs);

    public abstract Task Execute();
}
