namespace Nubbix.Utils;

/// <summary>A state machine that updates its current state every frame.</summary>
public abstract class BaseStateMachine<T> : ITickable, ILateDisposable where T : BaseState
{
    private bool _isRunning = true;

    public event Action<BaseState>? OnStateChanged;

    public T? CurrentState { get; private set; }

    /// <summary>The container that creates the states.</summary>
    protected abstract Container Container { get; }

    /// <summary>Enters the first state.</summary>
    public abstract void SetDefault();

    public void SetState(Func<Container, T> stateCreator)
    {
        var next = stateCreator(Container);
        CurrentState?.Exit();
        CurrentState = next;
        next.Enter();
        // report CurrentState instead of next, as Enter may already have switched to another state
        OnStateChanged?.Invoke(CurrentState);
    }

    public virtual void Tick()
    {
        if (_isRunning)
            CurrentState?.Update();
    }

    public virtual void LateDispose()
    {
        _isRunning = false;
        CurrentState?.Exit();
    }
}
