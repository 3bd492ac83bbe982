namespace Nubbix.Game.Vivarok.Clips;

/// <summary>Curve functions for the pet's animations. Times are in seconds; results are 0 to 1 unless stated otherwise.</summary>
public static class Motion
{
    /// <summary>A sine wave from -1 to 1. The phase is in periods.</summary>
    public static float Wave(float time, float period, float phase = 0) => MathF.Sin((time / period + phase) * MathF.Tau);

    /// <summary>A cosine wave from 0 to 1 that starts at 0.</summary>
    public static float Swell(float time, float period, float phase = 0) => (1 - MathF.Cos((time / period + phase) * MathF.Tau)) / 2;

    /// <summary>An envelope: rises from 0 to 1 between the times "begin" and "full", holds until "release", and falls to 0 at "end".</summary>
    public static float Hold(float time, float begin, float full, float release, float end) =>
        Math.Min(Ramp(time, begin, full), 1 - Ramp(time, release, end));

    /// <summary>Smoothstep from 0 to 1 between two times.</summary>
    public static float Ramp(float time, float begin, float end)
    {
        var t = Math.Clamp((time - begin) / (end - begin), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>A damped spring from 0 to 1 that overshoots and settles.</summary>
    public static float Spring(float time, float begin, float length)
    {
        var t = (time - begin) / length;
        return t <= 0 ? 0 : 1 - MathF.Exp(-5 * t) * MathF.Cos(t * 7.5f);
    }

    /// <summary>A parabola for jumps: 0 at both ends and 1 in the middle.</summary>
    public static float Arc(float time, float begin, float length)
    {
        var t = Math.Clamp((time - begin) / length, 0, 1);
        return 4 * t * (1 - t);
    }
}
