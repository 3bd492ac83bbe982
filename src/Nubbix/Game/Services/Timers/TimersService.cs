/*
 * Keeps named timers in two dictionaries: the saved end times, which decide whether a timer has
 * expired, and the live Timer objects, which announce expiry while the game runs. Each change
 * writes the end time first and then calls Run, which brings the Timer in line with it. Bootstrap
 * must come before any other call, because it loads the end times and recreates their timers.
 */
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Timers;

public sealed class TimersService(SignalBus signals, Ticks ticks, ISavingService saving, Clock clock, Log log) : ITimersService
{
    private const string TimersDictionaryKey = "TIMERS_DICTIONARY_KEY";

    private static readonly long Earliest = DateTimeOffset.MinValue.ToUnixTimeMilliseconds(), Latest = DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();

    private readonly Dictionary<string, Timer> _timers = [];

    /// <summary>Expiry times in Unix milliseconds, by key.</summary>
    private ISaveContainer<Dictionary<string, long>> _expirations = null!;

    public void Bootstrap()
    {
        _expirations = saving.GetPackage(TimersDictionaryKey, new Dictionary<string, long>());
        foreach (var (key, milliseconds) in _expirations.Item)
        {
            // Converting an end time outside this range to a date would throw, so a damaged entry
            // is dropped before Run reads it.
            if (key == "" || milliseconds < Earliest || milliseconds > Latest)
            {
                log.Error($"The timer \"{key}\" has an invalid name or end time and was removed");
                // Removing an entry from a Dictionary doesn't invalidate its running enumeration
                // in modern .NET.
                _expirations.Item.Remove(key);
                continue;
            }
            Run(key);
        }
    }

    /// <summary>
    /// An existing key gets the new end time but keeps its Timer object, so references handed out
    /// earlier stay current.
    /// </summary>
    public Timer SetupTimer(string key, DateTimeOffset expirationDateTime)
    {
        _expirations.Item[key] = expirationDateTime.ToUnixTimeMilliseconds();
        return Run(key);
    }

    public void Limit(string key, TimeSpan length)
    {
        // Does nothing for an unknown key, or if the end time is already within the limit, so an
        // unaffected timer isn't restarted.
        if (!_expirations.Item.TryGetValue(key, out var end) || clock.LimitRest(end, length) is var limited && limited == end)
            return;
        _expirations.Item[key] = limited;
        Run(key);
    }

    public bool Has(string key) => _expirations.Item.ContainsKey(key);
    public bool IsExpired(string key) => !Has(key) || Expiration(key) <= clock.UtcNow;

    public DateTimeOffset GetExpirationDateTime(string key)
    {
        if (Has(key))
            return Expiration(key);
        log.Error("Key not found!");
        return clock.UtcNow;
    }

    public Timer? GetTimer(string key)
    {
        if (_timers.TryGetValue(key, out var timer))
            return timer;
        log.Error("Key not found!");
        return null;
    }

    /// <summary>
    /// Throws for an unknown key, so callers check Has or store the end time first.
    /// </summary>
    private DateTimeOffset Expiration(string key) => DateTimeOffset.FromUnixTimeMilliseconds(_expirations.Item[key]);

    private Timer Run(string key)
    {
        var expiration = Expiration(key);
        if (!_timers.TryGetValue(key, out var timer))
        {
            _timers[key] = timer = new Timer(clock, expiration);
            // Added only when the Timer is created, so setting up the same key again doesn't make
            // one expiry fire several signals.
            timer.OnTimeIsUp.AddListener(() => signals.Fire(new TimerExpiredSignal(key)));
            ticks.Add(timer);
        }
        timer.Stop();
        timer.SetupTime(expiration);
        // a timer that expired while the game was closed fires no signal; the code that set it up checks IsExpired
        if (expiration > clock.UtcNow)
            timer.Start();
        return timer;
    }
}
