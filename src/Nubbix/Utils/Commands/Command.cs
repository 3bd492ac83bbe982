namespace Nubbix.Utils;

/// <summary>Something the game does on request. The container builds it with the services it needs; then it is run, and awaited or not.</summary>
public abstract class Command
{
    /// <summary>Extra arguments win over what the container has bound for their type.</summary>
    public static T Create<T>(Container withContainer, params object[] extraArgs) where T : Command => withContainer.Create<T>(extraArgs);

    public abstract Task Execute();
}
