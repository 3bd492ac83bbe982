namespace Nubbix.Services.AppSession;

public interface IAppSessionService
{
    void Bootstrap();

    /// When the game was last left, as it stood when this run began; now, if it never was.
    DateTimeOffset GetLastSessionQuitTime();

    /// 1 on the first start.
    int GetSessionNumber();
}
