using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>The mouth as words and food ask for it. Lips that met part again by themselves after a while.</summary>
public sealed class MouthLayer : IAnimationLayer<Dial>
{
    private const float Quickness = 20;
    private const float Rest = 1.5f;

    private float _wanted;
    private float _sinceAsked = Rest;
    private float _open;
    private float _closed;

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        var close = animator.GetFloat("CloseMouth");
        _sinceAsked = close != _wanted || animator.Actions.Current is not null ? 0 : _sinceAsked + delta;
        _wanted = close;

        var share = 1 - MathF.Exp(-Quickness * delta);
        _open = float.Lerp(_open, animator.GetFloat("OpenMouth"), share);
        _closed = float.Lerp(_closed, _sinceAsked < Rest ? close : 0, share / 2);
        pose[Dial.MouthClosed] = float.Lerp(pose[Dial.MouthClosed], 1, _closed) * (1 - _open);
        pose[Dial.MouthOpen] = float.Lerp(pose[Dial.MouthOpen], 0, _closed) * (1 - _open) + 0.95f * _open;
        pose[Dial.Brows] += 0.25f * _open;
    }
}
