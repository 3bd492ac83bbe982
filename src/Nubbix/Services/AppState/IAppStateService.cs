namespace Nubbix.Services.AppState;

public interface IAppStateService
{
    bool HasFocus { get; }
    bool HasNetworkConnection { get; }
    Task Bootstrap();

    /// <summary>Asks now; gives up after so many seconds.</summary>
    Task<bool> TestNetworkConnection(int timeout);
}
