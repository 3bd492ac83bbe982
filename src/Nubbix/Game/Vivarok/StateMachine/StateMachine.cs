using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.StateMachine;

/// <summary>The pet has changed what it does; the first state has no last one.</summary>
public readonly record struct VivarekStateChangeData(AbstractState CurrentState, AbstractState? LastState);

/// <summary>What the pet does: always exactly one thing. Others don't order it about but hand it inputs, and its state decides.</summary>
public sealed class StateMachine(VivarokInstance instance, Container diContainer)
{
    private readonly InvokableEvent<VivarekStateChangeData> _onStateChange = new();
    private readonly Queue<VivarekStateChangeData> _changes = new();
    private bool _isRunning;
    private bool _isTelling;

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

    /// <summary>The pet's scene has ended, and with it whatever its state still meant to do.</summary>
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
        Tell();
    }

    /// <summary>A listener may change the state again: everybody hears of the first change before the second.</summary>
    private void Tell()
    {
        if (_isTelling)
            return;
        _isTelling = true;
        try
        {
            while (_changes.TryDequeue(out var change))
                _onStateChange.Invoke(change);
        }
        finally
        {
            _isTelling = false;
        }
    }
}
