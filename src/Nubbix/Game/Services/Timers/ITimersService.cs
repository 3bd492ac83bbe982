namespace Nubbix.Game.Services.Timers;

/// Named deadlines that outlast the game.
public interface ITimersService
{
    void Bootstrap();
    Timer SetupTimer(string key, DateTimeOffset expirationDateTime);

    /// True for a name that was never set up.
    bool IsExpired(string key);

    DateTimeOffset GetExpirationDateTime(string key);
    bool Has(string key);
    Timer? GetTimer(string key);
}

/// A deadline has come while the game ran.
public readonly record struct TimerExpiredSignal(string Key);
