namespace Nubbix.Utils;

/// <summary>One state of a BaseStateMachine. It gets its services from the machine's container.</summary>
public abstract class BaseState
{
    /// <summary>Returns the default factory for a state. States that need arguments provide their own factories.</summary>
    public static Func<Container, T> GetStateCreator<T>() where T : BaseState => Creator<T>.Create;

    public virtual void Enter() { }
    public virtual void Update() { }
    public virtual void Exit() { }

    private static class Creator<T>
    {
        public static readonly Func<Container, T> Create = container => container.Create<T>();
    }
}
