namespace Nubbix.Services.AppSession;

public interface IAppSessionService
{
    void Bootstrap();

    /// <summary>When the game was last left, as it stood when this run began; now, if it never was.</summary>
    DateTimeOffset GetLastSessionQuitTime();

    /// <summary>The game may end any moment from now on. Called at each save by whoever stores what time changes.</summary>
    void RememberQuitTime();

    /// <summary>1 on the first start.</summary>
    int GetSessionNumber();
}
