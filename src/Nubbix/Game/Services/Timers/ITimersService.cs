namespace Nubbix.Game.Services.Timers;

/// <summary>Named deadlines that outlast the game.</summary>
public interface ITimersService
{
    void Bootstrap();
    Timer SetupTimer(string key, DateTimeOffset expirationDateTime);

    /// <summary>Lets a timer end within this time from now. It would run longer if the computer's clock has been set back.</summary>
    void Limit(string key, TimeSpan length);

    /// <summary>True for a name that was never set up.</summary>
    bool IsExpired(string key);

    DateTimeOffset GetExpirationDateTime(string key);
    bool Has(string key);
    Timer? GetTimer(string key);
}

/// <summary>A deadline has come while the game ran.</summary>
public readonly record struct TimerExpiredSignal(string Key);
