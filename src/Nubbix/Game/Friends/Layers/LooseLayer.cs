using System.Numerics;
using static Nubbix.Game.Friends.Joint;

namespace Nubbix.Game.Friends.Layers;

/// <summary>Adds spring-driven secondary motion to the hat, leaf, quiff, petals or tail, and a little to the arms.</summary>
public sealed class LooseLayer(float looseness) : IAnimationLayer<Joint>
{
    /// <summary>Spring stiffness and damping: about 2.5 Hz, settling within a second.</summary>
    private const float Stiffness = 240, Damping = 9;

    /// <summary>Maximum integration step in seconds. Longer steps make the spring unstable.</summary>
    private const float MaxStep = 1 / 60f;

    private Vector3? _place;
    private Vector3 _speed;

    public void Apply(Pose<Joint> pose, Animator<Joint> animator, float delta)
    {
        // the spring's target: the head's sideways and forward tilt in degrees, and its height
        var head = new Vector3(pose[Lean] + 60 * pose[Sway], pose[Bow], pose[Hop] + 2.4f * pose[Stretch]);
        var place = _place ?? head;
        for (var left = delta; left > 0; left -= MaxStep)
        {
            var step = Math.Min(left, MaxStep);
            _speed += (Stiffness * (head - place) - Damping * _speed) * step;
            place += _speed * step;
        }
        _place = place;

        var behind = (place - head) * looseness;
        pose[TopAside] += Math.Clamp(1.3f * behind.X, -28, 28);
        pose[TopForth] += Math.Clamp(1.3f * behind.Y - 22 * behind.Z, -28, 28);
        pose[TopUp] += Math.Clamp(0.5f * behind.Z, 0, 0.4f);
        var flung = Math.Clamp(45 * behind.Z, -25, 30);
        pose[LeftArm] += flung;
        pose[RightArm] += flung;
    }
}
