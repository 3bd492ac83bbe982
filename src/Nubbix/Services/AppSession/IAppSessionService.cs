namespace Nubbix.Services.AppSession;

public interface IAppSessionService
{
    void Bootstrap();

    /// <summary>When the game was last left, as it stood when this run began; now, if it never was.</summary>
    DateTimeOffset GetLastSessionQuitTime();

    /// <summary>1 on the first start.</summary>
    int GetSessionNumber();
}
