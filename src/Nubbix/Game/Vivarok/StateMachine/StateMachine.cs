using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.StateMachine;

/// <summary>A change of the pet's state. LastState is null for the first state.</summary>
public readonly record struct VivarekStateChangeData(AbstractState CurrentState, AbstractState? LastState);

/// <summary>The pet's state machine. Callers send inputs, and the current state decides on the transition.</summary>
public sealed class StateMachine(VivarokInstance instance, Container diContainer)
{
    private readonly InvokableEvent<VivarekStateChangeData> _onStateChange = new();
    private readonly Queue<VivarekStateChangeData> _changes = new();
    private bool _isRunning;
    private bool _isNotifying;

    public VivarokInstance Instance => instance;
    public Container DiContainer => diContainer;
    public AbstractState? CurrentState { get; private set; }
    public Event<VivarekStateChangeData> OnStateChange => _onStateChange;

    public void Start(AbstractInitialState initialState)
    {
        initialState.Begin();
        SetNewState(initialState);
        _isRunning = true;
    }

    /// <summary>Stops updating and cancels the current state's pending waits. Called when the pet's scene ends.</summary>
    public void Stop()
    {
        _isRunning = false;
        CurrentState?.End();
    }

    public void Tick()
    {
        if (_isRunning)
            CurrentState?.Update();
    }

    public void ProcessInput(AbstractStateMachineInput input)
    {
        if (CurrentState?.HandleInput(input) is { } next)
            SetNewState(next);
    }

    public void SetNewState(AbstractState newState)
    {
        var last = CurrentState;
        last?.Exit();
        last?.End();
        CurrentState = newState;
        newState.Enter();
        _changes.Enqueue(new(newState, last));
        NotifyListeners();
    }

    /// <summary>
    /// Notifies listeners of the queued state changes in order. A listener may change the state again, and all listeners must get the first change before the
    /// second.
    /// </summary>
    private void NotifyListeners()
    {
        if (_isNotifying)
            return;
        _isNotifying = true;
        try
        {
            while (_changes.TryDequeue(out var change))
                _onStateChange.Invoke(change);
        }
        finally
        {
            _isNotifying = false;
        }
    }
}
