using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.StateMachine.States;

public sealed class IdleState(StateMachine stateMachine) : AbstractInitialState(stateMachine)
{
    protected override async Task Initialize()
    {
        await Waits.NextFrame();
        View.Animator.SetBool(AnimatorBools.IsSleeping, false);
        View.Animator.SetTrigger(AnimatorTriggers.Start);
    }

    public override void Enter() => View.Animator.SetBool(AnimatorBools.IsSleeping, false);

    public override AbstractState? HandleInput(AbstractStateMachineInput input) => input switch
    {
        EatInput eat => new EatingState(StateMachine, eat.FoodType, eat.Duration),
        FoodReactionInput reaction => new FoodReactionState(StateMachine, reaction.FoodType),
        ListeningInput => new ListeningState(StateMachine),
        BodyInteractionInput => new BodyInteractionState(StateMachine),
        SpeakingInput speaking => new SpeakingState(StateMachine, speaking),
        _ => base.HandleInput(input),
    };
}
