namespace Nubbix.UI.Presents;

/// <summary>When the next balloon may come. It outlives the home, which ends with every trip.</summary>
public sealed class BalloonRest(Clock clock, Calendar calendar)
{
    private static readonly TimeSpan BetweenFlights = TimeSpan.FromMinutes(10);

    private DateTimeOffset _end;

    public bool IsOver => clock.UtcNow >= _end;

    /// <summary>One that was left alone comes again, but not at once.</summary>
    public void Begin() => _end = clock.UtcNow + BetweenFlights;

    public void BeginUntilTomorrow() => _end = calendar.NextDay();

    /// <summary>The player wants it, and couldn't have it yet.</summary>
    public void End() => _end = default;
}
