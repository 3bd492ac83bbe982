namespace Nubbix.Utils;

/// <summary>Waiting times whose end is saved as a date. The computer's clock may have been wrong when it was saved.</summary>
public static class Rests
{
    /// <summary>
    /// No rest ends later than its own length from now. Times are Unix milliseconds. The caller saves the result, or the end would move on
    /// with the clock.
    /// </summary>
    public static long LimitRest(this Clock clock, long end, TimeSpan length) =>
        Math.Max(0, Math.Min(end, (clock.UtcNow + length).ToUnixTimeMilliseconds()));
}
