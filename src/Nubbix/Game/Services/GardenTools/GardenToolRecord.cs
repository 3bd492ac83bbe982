namespace Nubbix.Game.Services.GardenTools;

/// <summary>How much the player has of one tool, and how it refills.</summary>
[Saved("GardenToolRecord")]
public sealed class GardenToolRecord
{
    private const float Full = 1;

    public GardenToolType Type { get; init; }

    /// <summary>Units in stock; negative means unlimited.</summary>
    public int AmountValue { get; set; }

    /// <summary>Fill level of the unit in use, 0 to 1. Each second of use lowers it by UseProgressStep.</summary>
    public float Progress { get; set; }
    public float UseProgressStep { get; set; }

    /// <summary>Whether the tool drains continuously, instead of costing one unit per use.</summary>
    public bool IsWithProgress { get; set; }

    /// <summary>Whether the empty tool refills by itself, after TimeToRefill minutes.</summary>
    public bool IsRestorable { get; set; }
    public float TimeToRefill { get; set; }

    public DateTimeOffset RefillStartDate { get; set; }

    /// <summary>Seconds until refilled, as of the last update.</summary>
    public float CurrentTimeToRefill { get; set; }

    public bool IsInfiniteTool => AmountValue < 0;
    public bool IsAvailable => AmountValue != 0 || IsWithProgress && Progress > 0;
    public bool IsRefilling => IsRestorable && !IsAvailable;

    /// <summary>Consumes one unit or, for a draining tool, this many seconds of use.</summary>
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

    /// <summary>Starts a new unit if the current one is empty and there is stock left.</summary>
    public void OpenUnit()
    {
        if (IsWithProgress && Progress <= 0 && AmountValue != 0)
            Progress = Full;
    }

    public void Refill(DateTimeOffset now)
    {
        // a refill that has begun goes on when a unit is added meanwhile
        if (IsInfiniteTool || !IsRefilling && CurrentTimeToRefill <= 0)
            return;
        // the system clock was set back: move the start date so that the remaining time stays the same
        if (now < RefillStartDate)
            RefillStartDate = now.AddSeconds(CurrentTimeToRefill - TimeToRefill * 60);
        CurrentTimeToRefill = MathF.Max(0, TimeToRefill * 60 - (float)(now - RefillStartDate).TotalSeconds);
        if (CurrentTimeToRefill > 0)
            return;
        Progress = Full;
        if (!IsWithProgress)
            AmountValue = Math.Max(1, AmountValue);
    }
}
