namespace Nubbix.Utils;

/// <summary>One state of a BaseStateMachine. It gets its services from the machine's container.</summary>
public abstract class BaseState
{
    /// <summary>The usual way to make a state. States that need more to begin with offer creators of their own.</summary>
    public static Func<Container, T> GetStateCreator<T>() where T : BaseState => Creator<T>.Create;

    public virtual void Enter() { }
    public virtual void Update() { }
    public virtual void Exit() { }

    private static class Creator<T>
    {
        public static readonly Func<Container, T> Create = container => container.Create<T>();
    }
}
