using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>Blinks at random intervals, sometimes twice in a row, and at the trigger "Blinking".</summary>
public sealed class BlinkingLayer(Random random) : IAnimationLayer<Dial>
{
    private const float Length = 0.22f;

    private float _untilNext = 1.5f;
    private float _time = Length;

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        _time += delta;
        _untilNext -= delta;
        if (_untilNext <= 0 || animator.IsTriggered(AnimatorTriggers.Blinking))
        {
            _time = 0;
            _untilNext = random.NextSingle() < 0.2f ? Length + 0.08f : random.Range(2, 5.5f);
        }
        var shut = Hold(_time, 0, 0.07f, 0.1f, Length);
        pose[Dial.Lids] = Math.Max(pose[Dial.Lids], shut);
        pose[Dial.Brows] -= 0.12f * shut;
    }
}
