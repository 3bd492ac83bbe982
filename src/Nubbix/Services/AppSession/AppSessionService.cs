using System.Globalization;

namespace Nubbix.Services.AppSession;

/// <summary>Counts launches and stores the time at which the game was last closed.</summary>
public sealed class AppSessionService(Preferences preferences, AppEvents app, Clock clock, Log log) : IAppSessionService
{
    private const string NumberKey = "APP_SESSION/NUMBER";
    private const string TimeOnQuitKey = "APP_SESSION/TIME_ON_QUIT";

    private DateTimeOffset? _lastSessionQuitTime;

    public void Bootstrap()
    {
        // read the previous session's quit time now, before this session overwrites it
        _lastSessionQuitTime = ReadQuitTime();
        // a restart in the same window continues the session
        if (!app.IsRestart)
            preferences.SetInt(NumberKey, GetSessionNumber() + 1);
    }

    public DateTimeOffset GetLastSessionQuitTime() => _lastSessionQuitTime ?? clock.UtcNow;

    public int GetSessionNumber() => preferences.GetInt(NumberKey);

    public void SetLastSessionQuitTime(DateTimeOffset time)
    {
        _lastSessionQuitTime = time;
        StoreQuitTime(time);
    }

    public void RememberQuitTime() => StoreQuitTime(clock.UtcNow);

    private void StoreQuitTime(DateTimeOffset time) => preferences.SetString(TimeOnQuitKey, time.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture));

    private DateTimeOffset? ReadQuitTime()
    {
        var text = preferences.GetString(TimeOnQuitKey);
        if (text == "")
            return null;
        try
        {
            return DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(text, CultureInfo.InvariantCulture));
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentOutOfRangeException)
        {
            log.Warning($"The time of the last visit can't be read: \"{text}\"");
            return null;
        }
    }
}
