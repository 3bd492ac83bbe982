namespace Nubbix.Game.Services.Timers;

/// <summary>Named timers that are saved and keep running while the game is closed.</summary>
public interface ITimersService
{
    void Bootstrap();
    Timer SetupTimer(string key, DateTimeOffset expirationDateTime);

    /// <summary>Caps a timer's remaining time, which can be too long after the system clock was set back.</summary>
    void Limit(string key, TimeSpan length);

    /// <summary>Whether the timer has expired. Also true for a timer that was never set up.</summary>
    bool IsExpired(string key);

    DateTimeOffset GetExpirationDateTime(string key);
    bool Has(string key);
    Timer? GetTimer(string key);
}

/// <summary>Fired when a timer expires while the game is running.</summary>
public readonly record struct TimerExpiredSignal(string Key);
