namespace Nubbix.Services.AppState;

public interface IAppStateService
{
    bool HasFocus { get; }
    bool HasNetworkConnection { get; }
    Task Bootstrap();

    /// Asks now; gives up after so many seconds.
    Task<bool> TestNetworkConnection(int timeout);
}
