namespace Nubbix.Game.Network;

public interface INetworkManager
{
    /// <summary>Without alerts the game goes on when the network is lost.</summary>
    void SetAlertingDisabled(bool status);

    /// <summary>Asks once more; if there is a network again, the alert closes.</summary>
    Task RetryConnection();
}

public readonly record struct NetworkStatusChangeSignal(bool IsConnected);
