using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>
/// Opens and closes the mouth for speaking and eating, following the OpenMouth and CloseMouth parameters. CloseMouth is ignored after 1.5 seconds with no change to
/// its value and no action clip playing.
/// </summary>
public sealed class MouthLayer : IAnimationLayer<Dial>
{
    private const float Quickness = 20;
    private const float HoldSeconds = 1.5f;

    private float _wanted;
    private float _sinceChange = HoldSeconds;
    private float _open;
    private float _closed;

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        var close = animator.GetFloat("CloseMouth");
        _sinceChange = close != _wanted || animator.Actions.Current is not null ? 0 : _sinceChange + delta;
        _wanted = close;

        var share = 1 - MathF.Exp(-Quickness * delta);
        _open = float.Lerp(_open, animator.GetFloat("OpenMouth"), share);
        _closed = float.Lerp(_closed, _sinceChange < HoldSeconds ? close : 0, share);
        pose[Dial.MouthClosed] = float.Lerp(pose[Dial.MouthClosed], 1, _closed) * (1 - _open);
        pose[Dial.MouthOpen] = float.Lerp(pose[Dial.MouthOpen], 0, _closed) * (1 - _open) + 0.95f * _open;
        pose[Dial.Brows] += 0.25f * _open;
    }
}
