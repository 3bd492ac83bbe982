using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>The eyes rest on the gaze target, and wander off now and then; head and body follow a little.</summary>
public sealed class GazeLayer(Random random) : IAnimationLayer<Dial>
{
    private const float Quickness = 14;

    private Vector2 _aside;
    private Vector2 _eyes;
    private Vector2 _head;
    private float _attention;
    private float _untilChange = 3;
    private bool _isAside;

    /// <summary>Where the gaze target lies as seen from the face: to the screen's right and up, 1 at the edge of what eyes can follow.</summary>
    public Vector2 Target { get; set; }

    /// <summary>While there is something to look at, the eyes stay on it.</summary>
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
