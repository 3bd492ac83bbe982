using System.Numerics;

namespace Engine;

/// <summary>Punch, shake, jump and curve tweens. Punches and shakes end at their start value.</summary>
public static class TweenGestures
{
    private const float SwingsPerSecond = 10;

    /// <summary>Adds a decaying oscillation of the given amplitude to the node's scale, as tap feedback.</summary>
    public static Tween Punch(this Tweens tweens, Node node, Vector3 growth, float seconds)
    {
        var swings = MathF.Max(2, MathF.Round(SwingsPerSecond * seconds));
        return tweens.Around(node, () => node.Scale, scale => node.Scale = scale, seconds,
            part => growth * (MathF.Sin(part * swings * MathF.PI) * (1 - part * part)));
    }

    public static Tween Punch(this Tweens tweens, Node node, float growth, float seconds) => tweens.Punch(node, new Vector3(growth), seconds);

    /// <summary>Shakes the node's position by up to <paramref name="strength"/>, in its parent's units.</summary>
    public static Tween Shake(this Tweens tweens, Node node, float strength, float seconds, bool fades = true) =>
        tweens.Around(node, () => node.Position, place => node.Position = place, seconds,
            part => Noise(part * seconds) * (strength * (fades ? 1 - part : 1)));

    /// <summary>Shakes the node's scale with decaying strength. An easing curve that runs from 1 to 0 makes it build up instead.</summary>
    public static Tween ShakeScale(this Tweens tweens, Node node, float strength, float seconds) =>
        tweens.Around(node, () => node.Scale, scale => node.Scale = scale, seconds, part => Noise(part * seconds) * (strength * (1 - part)));

    /// <summary>Moves the node along a parabola that peaks at the given height above the straight line.</summary>
    public static Tween Jump(this Tweens tweens, Node node, Vector3 to, float height, float seconds)
    {
        var start = to;
        return tweens.Along(node, () => start = node.Position, seconds,
            part => node.Position = Vector3.Lerp(start, to, part) + Vector3.UnitY * (4 * height * part * (1 - part)));
    }

    /// <summary>Moves the node along a cubic Bézier curve in world space; first and second are the control points.</summary>
    public static Tween Curve(this Tweens tweens, Node node, Vector3 first, Vector3 second, Vector3 to, float seconds)
    {
        var start = to;
        return tweens.Along(node, () => start = node.WorldPosition, seconds, part =>
        {
            var rest = 1 - part;
            node.WorldPosition = rest * rest * rest * start + 3 * rest * rest * part * first + 3 * rest * part * part * second + part * part * part * to;
        });
    }

    private static Tween Around(this Tweens tweens, Node node, Func<Vector3> get, Action<Vector3> set, float seconds, Func<float, Vector3> offset)
    {
        var rest = Vector3.Zero;
        return tweens.Along(node, () => rest = get(), seconds, part => set(part >= 1 ? rest : rest + offset(part)));
    }

    /// <summary>Tweens progress from 0 to 1. It is linear by default, which suits these effects; the caller can still set an ease.</summary>
    private static Tween Along(this Tweens tweens, Node node, Action begin, float seconds, Action<float> show) => tweens.To(node, () =>
    {
        begin();
        return 0f;
    }, 1, seconds, show).Ease(Ease.Linear);

    /// <summary>Deterministic noise from sines of unrelated frequencies. It starts at zero.</summary>
    private static Vector3 Noise(float seconds) =>
        new(Sines(37, 61, seconds), Sines(-43, 67, seconds), Sines(53, -31, seconds));

    private static float Sines(float slow, float fast, float seconds) => 0.6f * MathF.Sin(slow * seconds) + 0.4f * MathF.Sin(fast * seconds);
}
