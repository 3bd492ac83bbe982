using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.StateMachine.States;

/// <summary>A state of the pet. An instance is entered only once, and its waits are cancelled when it ends.</summary>
public abstract class AbstractState
{
    private readonly Lifetime _lifetime = new();

    protected AbstractState(StateMachine stateMachine)
    {
        StateMachine = stateMachine;
        Waits = stateMachine.DiContainer.Resolve<Waits>().For(_lifetime);
        Clock = stateMachine.DiContainer.Resolve<Clock>();
    }

    protected StateMachine StateMachine { get; }
    protected Waits Waits { get; }
    protected Clock Clock { get; }
    protected VivarokView View => StateMachine.Instance.View!;

    public virtual void Enter() { }
    public virtual void Update() { }
    public virtual void Exit() { }

    /// <summary>Returns the next state for an input, or null to stay in this one.</summary>
    public virtual AbstractState? HandleInput(AbstractStateMachineInput input) => input switch
    {
        ResetInput => new IdleState(StateMachine),
        SleepInput => new SleepState(StateMachine),
        _ => null,
    };

    internal void End() => _lifetime.End();
}

/// <summary>A state in which the pet can be when its scene opens.</summary>
public abstract class AbstractInitialState(StateMachine stateMachine) : AbstractState(stateMachine)
{
    internal void Begin() => Waits.Forget(Initialize());

    protected abstract Task Initialize();
}
