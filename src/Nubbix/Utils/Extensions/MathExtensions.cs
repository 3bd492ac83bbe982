namespace Nubbix.Utils;

public static class MathExtensions
{
    /// Carries a value from one range to another and keeps it inside. The input range may run backwards.
    public static float Remap(float value, float inputRangeMin, float inputRangeMax, float targetRangeMin, float targetRangeMax)
    {
        var part = (value - inputRangeMin) / (inputRangeMax - inputRangeMin);
        return Math.Clamp(part * (targetRangeMax - targetRangeMin) + targetRangeMin, targetRangeMin, targetRangeMax);
    }

    /// The remainder that wraps around below zero, too: -1 is the last of m.
    public static int Modulo(int x, int m)
    {
        if (m == 0)
            return x;
        var remainder = x % m;
        return remainder < 0 ? remainder + m : remainder;
    }
}
