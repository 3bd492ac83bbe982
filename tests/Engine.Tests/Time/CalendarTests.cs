using System.Globalization;

namespace Engine.Tests.Time;

public class CalendarTests
{
    /// <summary>
    /// Covers ordinary nights and daylight saving changes, which happen at 02:00 or 03:00 in Berlin and around midnight in Beirut and
    /// Havana. Those two are tested in the past, as their governments may change the rules at any time.
    /// </summary>
    [Theory]
    [InlineData("Europe/Berlin", "2026-06-01T21:59Z", 0, "2026-06-01", "2026-06-01T22:00Z")]
    [InlineData("Europe/Berlin", "2026-06-01T22:00Z", 0, "2026-06-02", "2026-06-02T22:00Z")]
    [InlineData("Europe/Berlin", "2026-06-02T01:59Z", 4, "2026-06-01", "2026-06-02T02:00Z")]
    [InlineData("Europe/Berlin", "2026-03-28T23:00Z", 0, "2026-03-29", "2026-03-29T22:00Z")]
    [InlineData("Europe/Berlin", "2026-10-24T22:00Z", 0, "2026-10-25", "2026-10-25T23:00Z")]
    [InlineData("Europe/Berlin", "2026-03-29T00:30Z", 2, "2026-03-28", "2026-03-29T01:00Z")]
    [InlineData("Europe/Berlin", "2026-10-25T00:30Z", 2, "2026-10-25", "2026-10-26T01:00Z")]
    [InlineData("Asia/Beirut", "2020-03-28T21:59Z", 0, "2020-03-28", "2020-03-28T22:00Z")]
    [InlineData("America/Havana", "2020-11-01T04:30Z", 0, "2020-11-01", "2020-11-02T05:00Z")]
    [InlineData("Pacific/Kiritimati", "2026-06-01T09:59Z", 0, "2026-06-01", "2026-06-01T10:00Z")]
    public void A_day_lasts_from_one_start_to_the_next(string zone, string now, int startHour, string today, string next)
    {
        using var host = HostAt(zone, now);
        var calendar = host.Game.Container.Resolve<Calendar>();
        Assert.Equal(DateOnly.Parse(today, CultureInfo.InvariantCulture), calendar.Today(startHour));
        Assert.Equal(Read(next), calendar.NextDay(startHour));
    }

    /// <summary>When the countdown ends, the date has advanced by exactly one day.</summary>
    [Theory]
    [InlineData("Europe/Berlin")]
    [InlineData("Asia/Beirut")]
    [InlineData("America/Havana")]
    [InlineData("Australia/Lord_Howe")]
    [InlineData("America/St_Johns")]
    public void NextDay_always_advances_the_date_by_one(string zone)
    {
        for (var hour = 0; hour < 24; hour++)
        {
            using var host = HostAt(zone, "2026-01-01T12:00Z");
            var calendar = host.Game.Container.Resolve<Calendar>();
            for (var day = 0; day < 365; day++)
            {
                var before = calendar.Today(hour);
                host.Skip(calendar.NextDay(hour) - host.UtcNow - TimeSpan.FromSeconds(1));
                Assert.Equal(before, calendar.Today(hour));
                host.Skip(TimeSpan.FromSeconds(1));
                Assert.Equal(before.AddDays(1), calendar.Today(hour));
            }
        }
    }

    private static HeadlessHost HostAt(string zone, string now) =>
        new(new TestScene(_ => { }), start: Read(now), install: container => container.Value(TimeZoneInfo.FindSystemTimeZoneById(zone)));

    private static DateTimeOffset Read(string time) => DateTimeOffset.Parse(time, CultureInfo.InvariantCulture);
}
