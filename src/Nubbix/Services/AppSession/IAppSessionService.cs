namespace Nubbix.Services.AppSession;

public interface IAppSessionService
{
    void Bootstrap();

    /// <summary>Returns the previous session's quit time, or the current time if there was none.</summary>
    DateTimeOffset GetLastSessionQuitTime();

    /// <summary>Replaces the previous session's quit time, for a save that was last played on another computer.</summary>
    void SetLastSessionQuitTime(DateTimeOffset time);

    /// <summary>Stores the current time as the quit time. Called on every save, since the game may end at any moment.</summary>
    void RememberQuitTime();

    /// <summary>Returns the number of launches, starting at 1.</summary>
    int GetSessionNumber();
}
