using System.Numerics;
using static Nubbix.Game.Friends.Joint;

namespace Nubbix.Game.Friends.Layers;

/// <summary>What is only loosely fixed comes after the body and swings on when it has stopped: hat, leaf, quiff, petals, tail, and the arms a little.</summary>
public sealed class LooseLayer(float looseness) : IAnimationLayer<Joint>
{
    /// <summary>Pull and friction of the spring: two and a half swings a second, gone after one.</summary>
    private const float Pull = 240, Friction = 9;

    /// <summary>Springs explode at long steps.</summary>
    private const float LongestStep = 1 / 60f;

    private Vector3? _place;
    private Vector3 _speed;

    public void Apply(Pose<Joint> pose, Animator<Joint> animator, float delta)
    {
        // where the head is: degrees aside and forward, and its height
        var head = new Vector3(pose[Lean] + 60 * pose[Sway], pose[Bow], pose[Hop] + 2.4f * pose[Stretch]);
        var place = _place ?? head;
        for (var left = delta; left > 0; left -= LongestStep)
        {
            var step = Math.Min(left, LongestStep);
            _speed += (Pull * (head - place) - Friction * _speed) * step;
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
