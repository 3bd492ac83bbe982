namespace Nubbix.Utils;

public static class MathExtensions
{
    /// <summary>Maps a value linearly from one range to another and clamps it. Only the input range may be descending.</summary>
    public static float Remap(float value, float inputRangeMin, float inputRangeMax, float targetRangeMin, float targetRangeMax)
    {
        var part = (value - inputRangeMin) / (inputRangeMax - inputRangeMin);
        return Math.Clamp(part * (targetRangeMax - targetRangeMin) + targetRangeMin, targetRangeMin, targetRangeMax);
    }

    /// <summary>A modulo that wraps negative values: Modulo(-1, m) is m - 1.</summary>
    public static int Modulo(int x, int m)
    {
        if (m == 0)
            return x;
        var remainder = x % m;
        return remainder < 0 ? remainder + m : remainder;
    }
}
