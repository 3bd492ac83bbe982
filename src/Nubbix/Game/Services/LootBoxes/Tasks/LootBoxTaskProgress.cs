namespace Nubbix.Game.Services.LootBoxes.Tasks;

/// <summary>Counts until a target is reached. Then a box waits to be claimed, and after that the counting rests for some hours.</summary>
[Saved("LootBoxTaskProgress")]
public sealed class LootBoxTaskProgress
{
    private const double MS_IN_HOUR = 3_600_000;

    public int Count { get; set; }
    public bool IsCompleted { get; set; }

    /// <summary>The end of the rest, in milliseconds since 1970.</summary>
    public long CountDownMS { get; set; }

    public bool IsCountDown(Clock clock) => clock.UtcNow.ToUnixTimeMilliseconds() < CountDownMS;
    public bool IsInProgress(Clock clock) => !IsCompleted && !IsCountDown(clock);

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
        CountDownMS = clock.UtcNow.ToUnixTimeMilliseconds() + (long)(countDownHours * MS_IN_HOUR);
        return true;
    }
}
