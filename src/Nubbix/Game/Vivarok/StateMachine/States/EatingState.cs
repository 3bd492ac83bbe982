using Nubbix.Game.Services.Foods;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.StateMachine.States;

public sealed class EatingState(StateMachine stateMachine, FoodType foodType, float duration) : AbstractState(stateMachine)
{
    private const float MouthTime = 0.3f;

    private TimeSpan _startTime;

    public override void Enter()
    {
        _startTime = Clock.SinceStart;
        Waits.Forget(Chew());
    }

    public override void Update()
    {
        if (Clock.SinceStart >= _startTime + TimeSpan.FromSeconds(duration))
            StateMachine.ProcessInput(new FoodReactionInput(foodType));
    }

    public override void Exit()
    {
        View.Animator.SetTrigger(AnimatorTriggers.EatingStop);
        View.BlendsController.AnimateBlendWeight(BlendType.CloseMouth, 0, MouthTime);
    }

    public override AbstractState? HandleInput(AbstractStateMachineInput input) => input switch
    {
        BodyInteractionInput => new BodyInteractionState(StateMachine),
        FoodReactionInput reaction => new FoodReactionState(StateMachine, reaction.FoodType),
        _ => base.HandleInput(input),
    };

    private async Task Chew()
    {
        await Waits.Await(View.BlendsController.AnimateBlendWeight(BlendType.CloseMouth, 1, MouthTime));
        View.Animator.SetTrigger(AnimatorTriggers.EatingStart);
    }
}
