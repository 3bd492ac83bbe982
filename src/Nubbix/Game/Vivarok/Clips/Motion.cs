namespace Nubbix.Game.Vivarok.Clips;

/// <summary>The few curves that all movements are made of. Times are seconds; results lie between 0 and 1 unless said otherwise.</summary>
public static class Motion
{
    /// <summary>Up and down again, from -1 to 1, once in a period.</summary>
    public static float Wave(float time, float period, float phase = 0) => MathF.Sin((time / period + phase) * MathF.Tau);

    /// <summary>The same from 0 to 1, beginning at 0.</summary>
    public static float Swell(float time, float period, float phase = 0) => (1 - MathF.Cos((time / period + phase) * MathF.Tau)) / 2;

    /// <summary>Rises until one moment, holds, and is gone at another.</summary>
    public static float Hold(float time, float begin, float full, float release, float end) =>
        Math.Min(Ramp(time, begin, full), 1 - Ramp(time, release, end));

    /// <summary>From 0 to 1 between two moments, gently at both ends.</summary>
    public static float Ramp(float time, float begin, float end)
    {
        var t = Math.Clamp((time - begin) / (end - begin), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>From 0 to 1 like something soft on a spring: a little too far, and back.</summary>
    public static float Spring(float time, float begin, float length)
    {
        var t = (time - begin) / length;
        return t <= 0 ? 0 : 1 - MathF.Exp(-5 * t) * MathF.Cos(t * 7.5f);
    }

    /// <summary>A jump: nothing at both ends, highest in the middle.</summary>
    public static float Arc(float time, float begin, float length)
    {
        var t = Math.Clamp((time - begin) / length, 0, 1);
        return 4 * t * (1 - t);
    }
}
