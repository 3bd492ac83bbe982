namespace Nubbix.Game.Services.LootBoxes.Tasks;

/// <summary>Counts towards a target. Reaching it makes a loot box claimable, and claiming starts a cooldown.</summary>
[Saved("LootBoxTaskProgress")]
public sealed class LootBoxTaskProgress
{
    private const float MaxHours = 365 * 24;

    public int Count { get; set; }
    public bool IsCompleted { get; set; }

    /// <summary>End of the cooldown, in Unix milliseconds.</summary>
    public long CountDownMS { get; set; }

    public bool IsCountDown(Clock clock, float countDownHours)
    {
        CountDownMS = clock.LimitRest(CountDownMS, Cooldown(countDownHours));
        return clock.UtcNow.ToUnixTimeMilliseconds() < CountDownMS;
    }

    /// <summary>Adds progress and returns true if the target is reached. Any excess is discarded.</summary>
    public bool Add(int amount, int target)
    {
        Count += amount;
        IsCompleted = Count >= target;
        if (IsCompleted)
            Count = 0;
        return IsCompleted;
    }

    /// <summary>Starts the cooldown; false if there is no box to claim.</summary>
    public bool Claim(Clock clock, float countDownHours)
    {
        if (!IsCompleted)
            return false;
        IsCompleted = false;
        CountDownMS = (clock.UtcNow + Cooldown(countDownHours)).ToUnixTimeMilliseconds();
        return true;
    }

    private static TimeSpan Cooldown(float hours) => TimeSpan.FromHours(Math.Clamp(hours, 0, MaxHours));
}
