namespace Engine;

/// <summary>The days as the player counts them, where he lives.</summary>
public sealed class Calendar(Clock clock, TimeZoneInfo zone)
{
    /// <summary>The day that began at this hour: at 3 in the night, with a start at 4, it is still yesterday.</summary>
    public DateOnly Today(int startHour = 0) => DayAt(clock.UtcNow, startHour);

    /// <summary>When the next such day begins, for a countdown. One that would begin too soon is passed over.</summary>
    public DateTimeOffset NextDay(int startHour = 0, TimeSpan notBefore = default) => StartOf(DayAt(clock.UtcNow + notBefore, startHour).AddDays(1), startHour);

    public DateOnly DayAt(DateTimeOffset time, int startHour = 0) => DateOnly.FromDateTime(Local(time).AddHours(-startHour));

    public int HourAt(DateTimeOffset time) => Local(time).Hour;

    /// <summary>When this hour of a day begins.</summary>
    public DateTimeOffset StartOf(DateOnly day, int hour)
    {
        var start = day.ToDateTime(new TimeOnly(hour, 0));
        // an hour that the clocks leave out begins when they have been put forward
        while (zone.IsInvalidTime(start))
            start = start.AddMinutes(15);
        // of an hour that comes twice, the first
        return new(start, zone.IsAmbiguousTime(start) ? zone.GetAmbiguousTimeOffsets(start).Max() : zone.GetUtcOffset(start));
    }

    private DateTime Local(DateTimeOffset time) => TimeZoneInfo.ConvertTime(time, zone).DateTime;
}
