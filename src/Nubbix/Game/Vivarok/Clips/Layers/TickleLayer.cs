using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>Adds a tickled expression while the pet is stretched or washed. The expression grows with the stretching or tickling, and fades slowly.</summary>
public sealed class TickleLayer : IAnimationLayer<Dial>
{
    private const float Rise = 12, Fall = 2.2f, Recovery = 3;

    private float _felt;
    private float _lastStrain;
    private float _startled;

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        var strain = animator.GetFloat(AnimatorFloats.Strain);
        var tickle = Math.Max(strain, animator.GetFloat(AnimatorFloats.Tickle));
        _felt = float.Lerp(_felt, tickle, 1 - MathF.Exp(-(tickle > _felt ? Rise : Fall) * delta));

        // the pet shuts its eyes when the skin snaps back
        var relief = (_lastStrain - strain) / Math.Max(delta, 0.001f);
        _startled = Math.Max(_startled - Recovery * delta, Ramp(relief, 2, 5));
        _lastStrain = strain;

        var calm = 1 - Ramp(_felt, 0.02f, 0.4f);
        pose[Dial.MouthClosed] *= calm;
        pose[Dial.Frown] *= calm;
        pose[Dial.Lids] = Math.Max(pose[Dial.Lids] * calm, Ramp(_startled, 0, 0.7f));
        pose[Dial.Smile] = float.Lerp(pose[Dial.Smile], 0.55f, 1 - calm);
        pose[Dial.MouthOpen] = float.Lerp(pose[Dial.MouthOpen], 0.15f + 0.5f * _felt, 1 - calm);
        pose[Dial.MouthWide] *= calm;
        pose[Dial.CheeksUp] *= calm;
        pose[Dial.Brows] = float.Lerp(pose[Dial.Brows], 1, 0.9f * _felt);
        // stretched skin leaves no room for raised lower lids
        pose[Dial.LowerLids] *= calm;
        pose[Dial.FeelersUp] = float.Lerp(pose[Dial.FeelersUp], 1, 0.6f * _felt);
    }
}
