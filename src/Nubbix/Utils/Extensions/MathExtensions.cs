namespace Nubbix.Utils;

public static class MathExtensions
{
    /// <summary>Carries a value from one range to another and keeps it inside. The input range may run backwards.</summary>
    public static float Remap(float value, float inputRangeMin, float inputRangeMax, float targetRangeMin, float targetRangeMax)
    {
        var part = (value - inputRangeMin) / (inputRangeMax - inputRangeMin);
        return Math.Clamp(part * (targetRangeMax - targetRangeMin) + targetRangeMin, targetRangeMin, targetRangeMax);
    }

    /// <summary>The remainder that wraps around below zero, too: -1 is the last of m.</summary>
    public static int Modulo(int x, int m)
    {
        if (m == 0)
            return x;
        var remainder = x % m;
        return remainder < 0 ? remainder + m : remainder;
    }
}
