namespace Engine;

/// <summary>Calendar days in the player's time zone.</summary>
public sealed class Calendar(Clock clock, TimeZoneInfo zone)
{
    /// <summary>Returns the current day, where days begin at startHour. At 03:00 with a start hour of 4, it is still yesterday.</summary>
    public DateOnly Today(int startHour = 0) => DayAt(clock.UtcNow, startHour);

    /// <summary>Returns when the next day begins, for countdowns. If that is less than <paramref name="notBefore"/> from now, it returns the start of a later day.</summary>
    public DateTimeOffset NextDay(int startHour = 0, TimeSpan notBefore = default) => StartOf(DayAt(clock.UtcNow + notBefore, startHour).AddDays(1), startHour);

    public DateOnly DayAt(DateTimeOffset time, int startHour = 0) => DateOnly.FromDateTime(Local(time).AddHours(-startHour));

    public int HourAt(DateTimeOffset time) => Local(time).Hour;

    /// <summary>Returns the instant at which a local hour of a day begins.</summary>
    public DateTimeOffset StartOf(DateOnly day, int hour)
    {
        var start = day.ToDateTime(new TimeOnly(hour, 0));
        // if daylight saving time skips this hour, use the first valid time after it
        while (zone.IsInvalidTime(start))
            start = start.AddMinutes(15);
        // if the hour occurs twice, use the first
        return new(start, zone.IsAmbiguousTime(start) ? zone.GetAmbiguousTimeOffsets(start).Max() : zone.GetUtcOffset(start));
    }

    private DateTime Local(DateTimeOffset time) => TimeZoneInfo.ConvertTime(time, zone).DateTime;
}
