using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>Plays a random idle animation after a few seconds without an action, never the same one twice in a row.</summary>
public sealed class IdleMovesLayer(Random random) : IAnimationLayer<Dial>
{
    private readonly ClipLayer<Dial> _moves = new(IdleMoves.All);
    private AnimationClip<Dial>? _last;
    private float _untilNext = 4;

    public string? Current => _moves.Current?.Name;

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        _untilNext -= delta;
        if (animator.Actions.Current is not null || animator.GetFloat(AnimatorFloats.Strain) > 0)
        {
            _untilNext = Math.Max(_untilNext, 2);
            if (_moves.Current is not null)
                _moves.Play(null);
        }
        else if (_untilNext <= 0)
        {
            _last = IdleMoves.All.Where(move => move != _last).ElementAt(random.Next(IdleMoves.All.Count - (_last is null ? 0 : 1)));
            _moves.Play(_last);
            _untilNext = _last.Length + random.Range(3, 8);
        }
        _moves.Apply(pose, animator, delta);
    }
}
