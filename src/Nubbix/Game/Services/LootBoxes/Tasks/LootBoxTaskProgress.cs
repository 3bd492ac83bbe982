namespace Nubbix.Game.Services.LootBoxes.Tasks;

/// <summary>Counts until a target is reached. Then a box waits to be claimed, and after that the counting rests for some hours.</summary>
[Saved("LootBoxTaskProgress")]
public sealed class LootBoxTaskProgress
{
    private const float MostHours = 365 * 24;

    public int Count { get; set; }
    public bool IsCompleted { get; set; }

    /// <summary>The end of the rest, in milliseconds since 1970.</summary>
    public long CountDownMS { get; set; }

    public bool IsCountDown(Clock clock, float countDownHours)
    {
        CountDownMS = clock.LimitRest(CountDownMS, Rest(countDownHours));
        return clock.UtcNow.ToUnixTimeMilliseconds() < CountDownMS;
    }

    /// <summary>True when that was enough. What was too much is lost.</summary>
    public bool Add(int amount, int target)
    {
        Count += amount;
        IsCompleted = Count >= target;
        if (IsCompleted)
            Count = 0;
        return IsCompleted;
    }

    /// <summary>False without a box to claim.</summary>
    public bool Claim(Clock clock, float countDownHours)
    {
        if (!IsCompleted)
            return false;
        IsCompleted = false;
        CountDownMS = (clock.UtcNow + Rest(countDownHours)).ToUnixTimeMilliseconds();
        return true;
    }

    private static TimeSpan Rest(float hours) => TimeSpan.FromHours(Math.Clamp(hours, 0, MostHours));
}
