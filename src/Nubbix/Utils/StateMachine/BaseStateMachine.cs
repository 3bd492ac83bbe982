namespace Nubbix.Utils;

/// <summary>Holds one state at a time and gives it the frames.</summary>
public abstract class BaseStateMachine<T> : ITickable, ILateDisposable where T : BaseState
{
    private bool _isRunning = true;

    public event Action<BaseState>? OnStateChanged;

    public T? CurrentState { get; private set; }

    /// <summary>States are built from here.</summary>
    protected abstract Container Container { get; }

    /// <summary>Enters the first state.</summary>
    public abstract void SetDefault();

    public void SetState(Func<Container, T> stateCreator)
    {
        var next = stateCreator(Container);
        CurrentState?.Exit();
        CurrentState = next;
        next.Enter();
        // entering may have led on to another state already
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
