namespace Nubbix.Utils;

/// <summary>Guards cooldowns whose end is saved as a timestamp against a system clock that was wrong at the time.</summary>
public static class Rests
{
    /// <summary>
    /// Returns the cooldown's end, but no later than now plus its length. Both ends are in Unix milliseconds. The caller must save the result, or the limit would
    /// keep moving with the clock.
    /// </summary>
    public static long LimitRest(this Clock clock, long end, TimeSpan length) =>
        Math.Max(0, Math.Min(end, (clock.UtcNow + length).ToUnixTimeMilliseconds()));
}
