namespace Engine;

/// <summary>Easing curves. In starts gently and Out ends gently; Back and Elastic overshoot, and Bounce rebounds.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    private static readonly Func<float, float>[] EaseIns =
    [
        t => 1 - MathF.Cos(t * MathF.PI / 2),
        t => t * t,
        t => t * t * t,
        t => t * t * t * t,
        t => t * t * t * t * t,
        t => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t)),
        t => t * t * (2.70158f * t - 1.70158f),
        t => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        t => 1 - OutBounce(1 - t),
    ];

    /// <summary>Maps normalised time to progress; exactly 0 at 0 and 1 at 1.</summary>
    public static float At(this Ease ease, float time)
    {
        if (ease == Ease.Linear || time is <= 0 or >= 1)
            return Math.Clamp(time, 0, 1);

        // after Linear the names come in threes: In, Out, InOut
        var (family, side) = Math.DivRem((int)ease - 1, 3);
        var start = EaseIns[family];
        return side switch
        {
            0 => start(time),
            1 => 1 - start(1 - time),
            _ => time < 0.5f ? start(2 * time) / 2 : 1 - start(2 - 2 * time) / 2,
        };
    }

    private static float OutBounce(float t)
    {
        var (middle, height) = t switch
        {
            < 1 / 2.75f => (0, 0f),
            < 2 / 2.75f => (1.5f / 2.75f, 0.75f),
            < 2.5f / 2.75f => (2.25f / 2.75f, 0.9375f),
            _ => (2.625f / 2.75f, 0.984375f),
        };
        return 7.5625f * (t - middle) * (t - middle) + height;
    }
}
