using System.Numerics;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.Vivarok.Clips;

/// How the pet feels colours every resting pose.
public sealed class FeelingsLayer : IAnimationLayer<Dial>
{
    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        var (happy, sad) = (animator.GetFloat("Happy"), animator.GetFloat("Sad"));
        var (hungry, tired) = (animator.GetFloat("Hungry"), animator.GetFloat("Tiered"));
        pose[Dial.Smile] += 0.35f * happy;
        pose[Dial.CheeksUp] += 0.25f * happy;
        pose[Dial.FeelersUp] += 0.3f * happy;
        pose[Dial.Frown] += 0.3f * sad;
        pose[Dial.BrowsWorried] += 0.35f * sad;
        pose[Dial.FeelersDown] += 0.15f * sad + 0.2f * tired;
        pose[Dial.BellyIn] += 0.25f * hungry;
        pose[Dial.Lids] += 0.15f * tired;
        pose[Dial.Slump] += 0.12f * tired;
    }
}

/// The pet breathes whatever it does, in time with how awake it is.
public sealed class BreathingLayer : IAnimationLayer<Dial>
{
    private float _breath;

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        _breath = (_breath + delta / (3 + animator.GetFloat("Tiered"))) % 1;
        var breath = Swell(_breath, 1);
        pose[Dial.BellyOut] += 0.22f * breath;
        pose[Dial.Stretch] += 0.1f * breath;
        pose[Dial.FeelersBack] += 0.06f * breath;
    }
}

/// Blinks at odd moments, now and then twice.
public sealed class BlinkingLayer(Random random) : IAnimationLayer<Dial>
{
    private const float Length = 0.22f;

    private float _untilNext = 1.5f;
    private float _time = Length;

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        _time += delta;
        _untilNext -= delta;
        if (_untilNext <= 0)
        {
            _time = 0;
            _untilNext = random.NextSingle() < 0.2f ? Length + 0.08f : random.Range(2, 5.5f);
        }
        var shut = Hold(_time, 0, 0.07f, 0.1f, Length);
        pose[Dial.Lids] = Math.Max(pose[Dial.Lids], shut);
        pose[Dial.Brows] -= 0.12f * shut;
    }
}

/// The mouth as words and food ask for it. Lips that met part again by themselves after a while.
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

/// Being pulled about tickles: the farther, the bigger the face, and it takes a moment to calm down.
public sealed class TickleLayer : IAnimationLayer<Dial>
{
    private const float Rise = 12, Fall = 2.2f;

    private float _felt;

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        var strain = animator.GetFloat(AnimatorFloats.Strain);
        _felt = float.Lerp(_felt, strain, 1 - MathF.Exp(-(strain > _felt ? Rise : Fall) * delta));
        var calm = 1 - Ramp(_felt, 0.02f, 0.4f);
        pose[Dial.MouthClosed] *= calm;
        pose[Dial.Frown] *= calm;
        pose[Dial.Lids] *= calm;
        pose[Dial.Smile] += 0.7f * (1 - calm);
        pose[Dial.CheeksUp] += 0.6f * (1 - calm);
        pose[Dial.MouthOpen] += 0.9f * _felt;
        pose[Dial.MouthWide] += 0.15f * _felt;
        pose[Dial.Brows] += 0.9f * _felt;
        // the stretched skin leaves no room for more
        pose[Dial.LowerLids] *= calm;
        pose[Dial.FeelersUp] += 0.6f * _felt;
    }
}

/// The eyes rest on the gaze target, and wander off now and then; head and body follow a little.
public sealed class GazeLayer(Random random) : IAnimationLayer<Dial>
{
    private const float Quickness = 14;

    private Vector2 _aside;
    private Vector2 _eyes;
    private Vector2 _head;
    private float _attention;
    private float _untilChange = 3;
    private bool _isAside;

    /// Where the gaze target lies as seen from the face: to the screen's right and up, 1 at the edge of what eyes can follow.
    public Vector2 Target { get; set; }

    /// While there is something to look at, the eyes stay on it.
    public bool IsHeld { get; set; }

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        _untilChange -= delta;
        if (_untilChange <= 0)
        {
            _isAside = !_isAside;
            _untilChange = _isAside ? random.Range(0.7f, 1.9f) : random.Range(1.8f, 5);
            _aside = new Vector2(random.NextSingle() < 0.5f ? -1 : 1, 1) * new Vector2(random.Range(0.45f, 0.95f), random.Range(-0.4f, 0.7f));
        }

        var wanted = _isAside && !IsHeld ? _aside : Target;
        _eyes = Vector2.Lerp(_eyes, wanted, 1 - MathF.Exp(-Quickness * delta));
        _head = Vector2.Lerp(_head, wanted, 1 - MathF.Exp(-Quickness / 4 * delta));

        var present = 1 - Math.Clamp(pose[Dial.Absent], 0, 1);
        pose[Dial.LookX] += _eyes.X * present;
        pose[Dial.LookY] += _eyes.Y * present;
        // what is right before its nose makes it squint
        _attention = float.Lerp(_attention, IsHeld ? 1 : 0, 1 - MathF.Exp(-Quickness / 2 * delta));
        pose[Dial.Squint] += 0.4f * _attention * Math.Max(0, 1 - 3 * _eyes.Length()) * present;
        // the pet's left is the screen's right
        pose[Dial.TwistLeft] += 0.5f * _head.X * present;
        pose[Dial.LeanLeft] += 0.12f * _head.X * present;
        pose[Dial.LeanBack] += 0.16f * _head.Y * present;
    }
}

/// Gives the pet something small to do when it has been left alone for a while, never the same twice in a row.
public sealed class IdleMovesLayer(Random random) : IAnimationLayer<Dial>
{
    private readonly ClipLayer<Dial> _moves = new(IdleMoves.All) { IsAdditive = true };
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
