using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.StateMachine.States;

/// <summary>Plays a phrase and opens the pet's mouth in step with its loudness.</summary>
public sealed class SpeakingState(StateMachine stateMachine, SpeakingInput input) : AbstractState(stateMachine)
{
    private readonly float[] _waveData = new float[1024];

    private AudioSource Source => input.SpeakingAudioSource;

    public override void Enter() => Waits.Forget(Speak());

    public override void Update()
    {
        if (!Source.IsDestroyed && Source.IsPlaying)
            View.BlendsController.SetBlendWeight(BlendType.OpenMouth, MouthOpening());
    }

    public override void Exit()
    {
        View.BlendsController.SetBlendWeight(BlendType.OpenMouth, 0);
        if (!Source.IsDestroyed)
            Source.Stop();
    }

    public override AbstractState? HandleInput(AbstractStateMachineInput input) => input switch
    {
        BodyInteractionInput => new BodyInteractionState(StateMachine),
        EatInput eat => new EatingState(StateMachine, eat.FoodType, eat.Duration),
        _ => base.HandleInput(input),
    };

    private async Task Speak()
    {
        await Waits.NextFrame();
        View.Animator.SetTrigger(AnimatorTriggers.Reset);
        if (!Source.IsDestroyed)
        {
            Source.Play();
            await Waits.Delay(Source.Clip?.Length ?? 0);
        }
        StateMachine.SetNewState(new IdleState(StateMachine));
    }

    private float MouthOpening()
    {
        Source.ReadOutput(_waveData);
        var sum = 0f;
        foreach (var sample in _waveData)
            sum += sample * sample;
        var decibels = 20 * MathF.Log10(MathF.Sqrt(sum / _waveData.Length));
        return decibels < input.EnergyPhrase * input.OpenMouthCoefficient
            ? 0
            : MathExtensions.Remap(decibels, input.EnergyPhrase, input.EnergyPhrase * 0.5f, 0, 1);
    }
}
