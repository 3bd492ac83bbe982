using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.StateMachine.States;

public sealed class SleepState(StateMachine stateMachine) : AbstractInitialState(stateMachine)
{
    protected override async Task Initialize()
    {
        await Waits.NextFrame();
        View.Animator.SetBool(AnimatorBools.IsSleeping, true);
        View.Animator.SetTrigger(AnimatorTriggers.Start);
    }

    public override void Enter()
    {
        View.Animator.SetBool(AnimatorBools.IsSleeping, true);
        View.Animator.SetTrigger(AnimatorTriggers.Sleep);
    }

    public override void Exit()
    {
        View.Animator.SetBool(AnimatorBools.IsSleeping, false);
        View.Animator.SetTrigger(AnimatorTriggers.WakeUp);
    }

    public override AbstractState? HandleInput(AbstractStateMachineInput input) =>
        input is WakeUpInput ? new IdleState(StateMachine) : base.HandleInput(input);
}
