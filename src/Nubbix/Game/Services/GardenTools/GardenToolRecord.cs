namespace Nubbix.Game.Services.GardenTools;

/// <summary>How much the player has of one tool, and how it refills.</summary>
[Saved("GardenToolRecord")]
public sealed class GardenToolRecord
{
    private const float Full = 1;

    public GardenToolType Type { get; init; }

    /// <summary>Units in stock. Less than none: there is no end to them.</summary>
    public int AmountValue { get; set; }

    /// <summary>How full the unit in use is, from 0 to 1, and the part of it that a second of work takes.</summary>
    public float Progress { get; set; }
    public float UseProgressStep { get; set; }

    /// <summary>It drains while it works, instead of taking one unit each time.</summary>
    public bool IsWithProgress { get; set; }

    /// <summary>When it is empty it refills by itself, in so many minutes.</summary>
    public bool IsRestorable { get; set; }
    public float TimeToRefill { get; set; }

    public DateTimeOffset RefillStartDate { get; set; }

    /// <summary>Seconds, as of the last look at the clock.</summary>
    public float CurrentTimeToRefill { get; set; }

    public bool IsInfiniteTool => AmountValue < 0;
    public bool IsAvailable => AmountValue != 0 || IsWithProgress && Progress > 0;
    public bool IsRefilling => IsRestorable && !IsAvailable;

    /// <summary>One use, or so many seconds of it.</summary>
    public void UpdateAfterUse(float seconds, DateTimeOffset now)
    {
        if (IsWithProgress && (Progress -= seconds * UseProgressStep) > 0)
            return;
        if (AmountValue > 0)
            AmountValue--;
        OpenUnit();
        if (!IsRefilling)
            return;
        (Progress, RefillStartDate, CurrentTimeToRefill) = (0, now, TimeToRefill * 60);
    }

    public void Add()
    {
        if (!IsInfiniteTool)
            AmountValue++;
        OpenUnit();
    }

    /// <summary>What is in stock is of no use before one unit of it is open.</summary>
    public void OpenUnit()
    {
        if (IsWithProgress && Progress <= 0 && AmountValue != 0)
            Progress = Full;
    }

    public void Refill(DateTimeOffset now)
    {
        if (!IsRefilling)
            return;
        // the clock was set back: the refill goes on from where it was
        if (now < RefillStartDate)
            RefillStartDate = now.AddSeconds(CurrentTimeToRefill - TimeToRefill * 60);
        CurrentTimeToRefill = MathF.Max(0, TimeToRefill * 60 - (float)(now - RefillStartDate).TotalSeconds);
        if (CurrentTimeToRefill > 0)
            return;
        if (IsWithProgress)
            Progress = Full;
        else
            AmountValue = 1;
    }
}
