using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.StateMachine.States;

/// <summary>The pet is being touched. All other inputs are ignored until half a second after the last touch ends.</summary>
public sealed class BodyInteractionState(StateMachine stateMachine) : AbstractState(stateMachine)
{
    private const float TimeDelay = 0.5f;

    private int _interactionsCount;
    private float? _sinceLast;

    public override void Enter()
    {
        View.Animator.SetTrigger(AnimatorTriggers.Reset);
        Touch();
    }

    public override void Update()
    {
        if (_sinceLast is not { } time)
            return;
        if (time > TimeDelay)
            StateMachine.SetNewState(new IdleState(StateMachine));
        else
            _sinceLast = time + Clock.Delta;
    }

    public override AbstractState? HandleInput(AbstractStateMachineInput input)
    {
        if (input is BodyInteractionInput)
            Touch();
        else if (input is BodyInteractionEndInput && _interactionsCount > 0 && --_interactionsCount == 0)
            _sinceLast = 0;
        return null;
    }

    private void Touch()
    {
        _interactionsCount++;
        _sinceLast = null;
    }
}
