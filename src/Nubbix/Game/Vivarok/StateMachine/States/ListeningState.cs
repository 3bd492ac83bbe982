using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.StateMachine.States;

public sealed class ListeningState(StateMachine stateMachine) : AbstractState(stateMachine)
{
    public override void Enter() => View.Animator.SetTrigger(AnimatorTriggers.ListeningStart);
    public override void Exit() => View.Animator.SetTrigger(AnimatorTriggers.ListeningStop);

    public override AbstractState? HandleInput(AbstractStateMachineInput input) => input switch
    {
        SpeakingInput speaking => new SpeakingState(StateMachine, speaking),
        BodyInteractionInput => new BodyInteractionState(StateMachine),
        EatInput eat => new EatingState(StateMachine, eat.FoodType, eat.Duration),
        _ => base.HandleInput(input),
    };
}
