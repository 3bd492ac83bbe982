using System.Numerics;
using static Nubbix.Game.Friends.Joint;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.Friends.Layers;

/// <summary>Adds random blinks and glances. The eyes move first and the body follows.</summary>
public sealed class ReflexLayer(Random random) : IAnimationLayer<Joint>
{
    private const float Blink = 0.24f;

    private float _blink = Blink;
    private float _untilBlink = random.Range(0.5f, 4);
    private float _untilGlance = random.Range(1, 4);
    private Vector2 _wanted, _eyes, _body;

    public void Apply(Pose<Joint> pose, Animator<Joint> animator, float delta)
    {
        _blink += delta;
        if ((_untilBlink -= delta) <= 0)
            (_blink, _untilBlink) = (0, random.NextSingle() < 0.2f ? Blink + 0.1f : random.Range(2, 5.5f));

        if ((_untilGlance -= delta) <= 0)
        {
            var isAside = _wanted == default;
            _wanted = isAside ? new Vector2((random.NextSingle() < 0.5f ? -1 : 1) * random.Range(0.55f, 1), random.Range(-0.3f, 0.7f)) : default;
            _untilGlance = isAside ? random.Range(0.7f, 1.8f) : random.Range(1.6f, 4.5f);
            if (_blink > 1 && random.NextSingle() < 0.4f)
                _blink = 0; // a glance often comes with a blink
        }
        _eyes = Vector2.Lerp(_eyes, _wanted, 1 - MathF.Exp(-22 * delta));
        _body = Vector2.Lerp(_body, _wanted, 1 - MathF.Exp(-5 * delta));

        // glances are weaker during an action clip
        var (awake, idle) = (1 - Math.Clamp(pose[Absent], 0, 1), animator.Actions.Current is null ? 1 : 0.3f);
        pose[Lids] += awake * Hold(_blink, 0, 0.07f, 0.11f, Blink);
        pose[LookLeft] += awake * idle * _eyes.X;
        pose[LookUp] += awake * idle * _eyes.Y;
        pose[Twist] += awake * idle * 15 * _body.X;
        pose[Bow] -= awake * idle * 5 * _body.Y;
    }
}
