namespace Nubbix.Services.AppState;

public interface IAppStateService
{
    bool HasFocus { get; }
    bool HasNetworkConnection { get; }
    Task Bootstrap();

    /// <summary>Tests the connection now. The timeout is in seconds.</summary>
    Task<bool> TestNetworkConnection(int timeout);
}
