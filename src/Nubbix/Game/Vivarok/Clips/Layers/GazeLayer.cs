using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>Turns the eyes to the gaze target, with random glances aside. Head and body follow slightly.</summary>
public sealed class GazeLayer(Random random) : IAnimationLayer<Dial>
{
    private const float Quickness = 14;

    private Vector2 _aside;
    private Vector2 _eyes;
    private Vector2 _head;
    private float _attention;
    private float _untilChange = 3;
    private bool _isAside;

    /// <summary>Direction of the gaze target from the face: x to the screen's right, y up, from -1 to 1 (the eyes' limit).</summary>
    public Vector2 Target { get; set; }

    /// <summary>True while there is an active target; suppresses the random glances.</summary>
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
        // the pet goes cross-eyed when the target is right in front of its nose
        _attention = float.Lerp(_attention, IsHeld ? 1 : 0, 1 - MathF.Exp(-Quickness / 2 * delta));
        pose[Dial.Squint] += 0.4f * _attention * Math.Max(0, 1 - 3 * _eyes.Length()) * present;
        // the pet's left is the screen's right
        pose[Dial.TwistLeft] += 0.5f * _head.X * present;
        pose[Dial.LeanLeft] += 0.12f * _head.X * present;
        pose[Dial.LeanBack] += 0.16f * _head.Y * present;
    }
}
