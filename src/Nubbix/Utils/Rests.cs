namespace Nubbix.Utils;

/// <summary>Keeps a cooldown from lasting too long when the system clock was wrong at the moment its end time was saved.</summary>
public static class Rests
{
    /// <summary>
    /// Returns the cooldown's end time, but no later than now plus its length. <paramref name="end"/> and the result are in Unix milliseconds. The caller must save
    /// the result, or the limit would keep moving with the clock.
    /// </summary>
    public static long LimitRest(this Clock clock, long end, TimeSpan length) =>
        Math.Max(0, Math.Min(end, (clock.UtcNow + length).ToUnixTimeMilliseconds()));
}
