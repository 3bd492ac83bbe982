namespace Nubbix.UI.Presents;

/// <summary>The cooldown between balloon flights. It outlives the home scene, which is unloaded on every scene change.</summary>
public sealed class BalloonCooldown(Clock clock, Calendar calendar)
{
    private static readonly TimeSpan BetweenFlights = TimeSpan.FromMinutes(10);

    private DateTimeOffset _end;

    public bool IsOver => clock.UtcNow >= _end;

    /// <summary>Starts the normal cooldown after a flight.</summary>
    public void Begin() => _end = clock.UtcNow + BetweenFlights;

    public void BeginUntilTomorrow() => _end = calendar.NextDay();

    /// <summary>Clears the cooldown, so that the next balloon may come at once.</summary>
    public void End() => _end = default;
}
