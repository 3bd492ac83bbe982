namespace Nubbix.Game.Network;

public interface INetworkManager
{
    /// Without alerts the game goes on when the network is lost.
    void SetAlertingDisabled(bool status);

    /// Asks once more; if there is a network again, the alert closes.
    Task RetryConnection();
}

public readonly record struct NetworkStatusChangeSignal(bool IsConnected);
