using System.Numerics;

namespace Engine;

/// <summary>Moves that are more than a way from here to there. Punches and shakes end where they began.</summary>
public static class TweenGestures
{
    private const float SwingsPerSecond = 10;

    /// <summary>Swells by this much of its size and swings back, as after a tap.</summary>
    public static Tween Punch(this Tweens tweens, Node node, Vector3 growth, float seconds)
    {
        var swings = MathF.Max(2, MathF.Round(SwingsPerSecond * seconds));
        return tweens.Around(node, () => node.Scale, scale => node.Scale = scale, seconds,
            part => growth * (MathF.Sin(part * swings * MathF.PI) * (1 - part * part)));
    }

    public static Tween Punch(this Tweens tweens, Node node, float growth, float seconds) => tweens.Punch(node, new Vector3(growth), seconds);

    /// <summary>Trembles about its place, so many units far.</summary>
    public static Tween Shake(this Tweens tweens, Node node, float strength, float seconds, bool fades = true) =>
        tweens.Around(node, () => node.Position, place => node.Position = place, seconds,
            part => Tremor(part * seconds) * (strength * (fades ? 1 - part : 1)));

    /// <summary>The same with its size, for what wants to burst: let an ease run from 1 to 0, and it grows wilder towards the end.</summary>
    public static Tween ShakeScale(this Tweens tweens, Node node, float strength, float seconds) =>
        tweens.Around(node, () => node.Scale, scale => node.Scale = scale, seconds, part => Tremor(part * seconds) * (strength * (1 - part)));

    /// <summary>One hop to a place, with its top this high above the straight way.</summary>
    public static Tween Jump(this Tweens tweens, Node node, Vector3 to, float height, float seconds)
    {
        var start = to;
        return tweens.Along(node, () => start = node.Position, seconds,
            part => node.Position = Vector3.Lerp(start, to, part) + Vector3.UnitY * (4 * height * part * (1 - part)));
    }

    /// <summary>A cubic curve through the world: it leaves towards the first point and arrives from the second.</summary>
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

    /// <summary>These look right at an even pace, so that is where they begin; a curve can still be laid over them.</summary>
    private static Tween Along(this Tweens tweens, Node node, Action begin, float seconds, Action<float> show) => tweens.To(node, () =>
    {
        begin();
        return 0f;
    }, 1, seconds, show).Ease(Ease.Linear);

    /// <summary>Sines that never meet look like chance, begin at rest, and are the same in every test.</summary>
    private static Vector3 Tremor(float seconds) =>
        new(Sines(37, 61, seconds), Sines(-43, 67, seconds), Sines(53, -31, seconds));

    private static float Sines(float slow, float fast, float seconds) => 0.6f * MathF.Sin(slow * seconds) + 0.4f * MathF.Sin(fast * seconds);
}
