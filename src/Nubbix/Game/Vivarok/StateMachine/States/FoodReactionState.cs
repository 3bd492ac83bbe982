using Nubbix.Game.Services.Foods;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.StateMachine.States;

/// <summary>Plays the animation and effects of the pet's reaction to a food.</summary>
public sealed class FoodReactionState : AbstractState
{
    private const float MouthTime = 0.3f;

    private readonly List<Node> _effects = [];
    private TimeSpan _startTime;
    private bool _hasShown;

    public FoodReactionState(StateMachine stateMachine, FoodType foodType) : base(stateMachine) =>
        ReactionConfig = stateMachine.DiContainer.Resolve<FoodReactionConfigsSet>().GetConfigByFoodType(foodType);

    public FoodReactionConfig ReactionConfig { get; }

    public override void Enter()
    {
        _startTime = Clock.SinceStart;
        Waits.Forget(Show());
    }

    public override void Update()
    {
        var elapsed = (Clock.SinceStart - _startTime).TotalSeconds;
        if (elapsed > ReactionConfig.AnimationDuration && !_hasShown)
            Finish();
        if (elapsed >= ReactionConfig.Duration)
            StateMachine.SetNewState(new IdleState(StateMachine));
    }

    public override void Exit()
    {
        foreach (var effect in _effects)
            effect.Destroy();
        if (!_hasShown)
            Finish();
    }

    public override AbstractState? HandleInput(AbstractStateMachineInput input) => input switch
    {
        EatInput eat => new EatingState(StateMachine, eat.FoodType, eat.Duration),
        _ => base.HandleInput(input),
    };

    private async Task Show()
    {
        await Waits.Await(View.BlendsController.AnimateBlendWeight(BlendType.CloseMouth, 0, MouthTime));
        View.Animator.SetTrigger(ReactionConfig.AnimationTrigger);
        Spawn(ReactionConfig.VFX, KeyPointType.Mouth);
        Spawn(ReactionConfig.VFXEmoji, KeyPointType.ForeheadRight);
    }

    private void Finish()
    {
        _hasShown = true;
        View.Animator.SetTrigger(AnimatorTriggers.FoodReactionEnd);
        View.BlendsController.AnimateBlendWeight(BlendType.CloseMouth, 1, MouthTime);
    }

    private void Spawn(VFXSetup? setup, KeyPointType place)
    {
        if (setup is null || View.GetKeyPoint(place) is not { } keyPoint)
            return;
        var effect = setup.Prefab();
        effect.Position += setup.Offset;
        effect.Scale *= setup.ScaleCoef;
        _effects.Add(keyPoint.Attach(effect));
    }
}
